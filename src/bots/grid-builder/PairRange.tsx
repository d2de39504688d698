/*
 * Lets the user pick the pair and its price range, draws the chart below them and sums the range
 * up in a row of facts. The values come from one GridPlan, and edits leave through `act` as
 * actions built by gridActs. The one state held here is the timeframe that the chart shows:
 * RangeChart reports it through `onTfChange`, and RangeFacts compares it with the grid's own
 * timeframe to offer taking it over.
 */
import { memo, useCallback, useState } from 'react';
import { PairDropdown } from '#blocks/pair-picker/PairDropdown';
import { useChartHeight } from '#bots/builder/useChartHeight';
import { type ChartTimeframe, TF_TO_CODE, tfOfCode } from '#charting/chartTimeframes';
import { watchlistQuery } from '#core/data/watchlist';
import { formatGridPrice, gridSpacingText } from '#core/format/gridTexts';
import { toPairView } from '#core/format/pairView';
import { shortTfLabel } from '#core/format/timeframeLabels';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { gridActs } from '#engines/bots/gridActs';
import type { GridSpacing } from '#engines/bots/gridChoices';
import { plain } from '#engines/bots/gridForm';
import type { GridPlan } from '#engines/bots/gridPlan';
import { useTranslate } from '#i18n/useTranslate';
import type { WatchlistItem } from '#records/watchlist';
import { Button } from '#ui/Button';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { BoundFields } from './BoundFields';
import type { GridAct } from './gridBuilderForm';
import { RangeChart } from './RangeChart';

/** Largest height of the price pane in px. On phones, the start of the form below stays visible. */
const [HEIGHT, PHONE_HEIGHT] = [420, 300];
/** ATR multiple to show for a range without a preset. */
const USUAL_MULTIPLE = 3;

interface PairRangeProps {
  readonly plan: GridPlan;
  readonly market: string;
  readonly act: GridAct;
}

/** Pair and price range of the grid, with its chart. */
export function PairRange({ plan, market, act }: PairRangeProps) {
  // The chart gets the smaller of the height from useChartHeight and the limit for the screen: if
  // the hook gives 500, that is 420, or 300 on a phone. Both hooks stand inside the JSX but behind
  // no condition, so they run on each render in the same order, as React requires.
  const { pair, exchange, bounds, faults, levels, guides, settings } = plan;
  // A code that has no chart timeframe falls back to 1h, so the TF_TO_CODE lookups in RangeFacts
  // have a valid key.
  const own = tfOfCode(settings.tf) ?? '1h';
  // `own` counts only for the first render. After that the state follows what the chart reports,
  // and a change of the grid's timeframe doesn't set it directly.
  const [shown, setShown] = useState<ChartTimeframe>(own);
  return (
    <section>
      <div className="pair-row">
        <PairChoice symbol={pair} exchange={exchange} market={market} act={act} />
        <BoundFields bounds={bounds} low={faults.low} high={faults.high} near={plan.price} act={act} />
      </div>
      <RangeChart
        symbol={pair}
        exchange={exchange}
        levels={levels}
        guides={guides}
        act={act}
        height={Math.min(useChartHeight(), usePhoneWidth() ? PHONE_HEIGHT : HEIGHT)}
        tf={own}
        onTfChange={setShown}
      />
      <RangeFacts
        bounds={bounds}
        gridCount={plan.gridCount}
        rangeBasis={plan.rangeBasis}
        spacing={settings.spacing}
        atrMult={plan.card.atrMult}
        shown={shown}
        own={own}
        act={act}
      />
    </section>
  );
}

interface PairChoiceProps {
  readonly symbol: string;
  readonly exchange: string;
  readonly market: string;
  readonly act: GridAct;
}

/**
 * Only the symbol is known here, so the pair view is built with null for the price and the daily
 * change.
 */
const PairChoice = memo(function PairChoice({ symbol, exchange, market, act }: PairChoiceProps) {
  // Until the query has data, the dropdown gets an empty list.
  const items = useServiceQuery(watchlistQuery()).data?.items ?? [];
  const select = useCallback((item: WatchlistItem) => act(gridActs.choosePair(item.symbol)), [act]);
  return (
    <PairDropdown
      pair={toPairView({ symbol, current_price: null, change_24h_pct: null })}
      items={items}
      onSelect={select}
      marketLabel={market}
      usedExchange={exchange}
    />
  );
});

interface RangeFactsProps extends Pick<GridPlan, 'bounds' | 'gridCount' | 'rangeBasis'> {
  readonly spacing: GridSpacing;
  /**
   * Null shows USUAL_MULTIPLE in the text about the range basis.
   */
  readonly atrMult: number | null;
  /** Timeframes of the chart (`shown`) and of the grid (`own`). */
  readonly shown: ChartTimeframe;
  readonly own: ChartTimeframe;
  readonly act: GridAct;
}

const RangeFacts = memo(function RangeFacts(props: RangeFactsProps) {
  const { bounds, gridCount, spacing, atrMult, rangeBasis, shown, own, act } = props;
  const t = useTranslate();
  // The spacing chip needs 0 < low < high and a count above 0, which keeps its step finite and
  // positive: 100 to 200 with 10 grids gives (200 - 100) / 10 = 10.
  const [low, high, count] = [plain(bounds.low), plain(bounds.high), plain(gridCount)];
  // Names the chart's timeframe for the button, which appears only while it differs from the
  // grid's.
  const tf = shortTfLabel(TF_TO_CODE[shown]);
  // Uses the grid's timeframe, not the chart's, so looking at another timeframe leaves the text
  // about the basis unchanged. A multiple of 0 would stay 0, since `??` replaces only null and
  // undefined.
  const basis = { tf: shortTfLabel(TF_TO_CODE[own]), k: atrMult ?? USUAL_MULTIPLE };
  return (
    <div className="range-facts n">
      {rangeBasis && (
        <span title={t('gridBuilder.rangeBasisTitle')}>
          {rangeBasis === 'moves' ? t('gridBuilder.rangeBasisAtr', basis) : t('gridBuilder.rangeBasisManual')}
        </span>
      )}
      {shown !== own && (
        <Button
          size="sm"
          title={t('gridBuilder.applyTfTitle', { tf })}
          onClick={() => act(gridActs.chooseTf(TF_TO_CODE[shown]))}
        >
          {t('gridBuilder.applyTfBtn', { tf })}
        </Button>
      )}
      <span>{t('gridBuilder.gridLinesChip', { count })}</span>
      {high > low && low > 0 && count > 0 && (
        <span>
          {t('gridBuilder.spacingChip', {
            text: gridSpacingText(low, high, count, spacing),
            step: formatGridPrice((high - low) / count),
          })}
        </span>
      )}
    </div>
  );
});
