/*
 * Connects the DCA builder to the shared pair dropdown and the chart. `PairChoice` reads the
 * watchlist and reports a chosen symbol through `act`, so the pair itself lives with the caller.
 * `Market` passes the planned levels and filter overlays to the chart and can place a `PairChoice`
 * in the chart's header.
 */
import { memo, useMemo } from 'react';
import { PairDropdown } from '#blocks/pair-picker/PairDropdown';
import { DcaBuilderChart } from '#bots/charts/DcaBuilderChart';
import { watchlistQuery } from '#core/data/watchlist';
import { toPairView } from '#core/format/pairView';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { PlannedLevel } from '#engines/bots/dcaRisk';
import type { FilterOverlays } from '#engines/bots/filterOverlays';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction, TimeframeCode } from '#records/units';
import type { WatchlistItem } from '#records/watchlist';

interface PairChoiceProps {
  readonly pair: string;
  readonly exchange: string;
  /** Fits the `act` of both DCA builders. */
  readonly act: (change: () => { readonly pair: string }) => void;
}

/**
 * One shared array, so that `items` stays the same value between renders while there is no
 * watchlist data. A literal `[]` in the component would be a changed prop each time.
 */
const NOTHING: readonly WatchlistItem[] = [];

export const PairChoice = memo(function PairChoice({ pair, exchange, act }: PairChoiceProps) {
  const t = useTranslate();
  const { data } = useServiceQuery(watchlistQuery());
  // The view is built from the symbol alone. Price and change are null because this component
  // knows neither.
  return (
    <PairDropdown
      pair={toPairView({ symbol: pair, current_price: null, change_24h_pct: null })}
      items={data?.items ?? NOTHING}
      marketLabel={t('dcaBuilder.marketPerpLabel', { exchange })}
      usedExchange={exchange}
      onSelect={({ symbol }) => act(() => ({ pair: symbol }))}
    />
  );
});

interface MarketProps extends PairChoiceProps {
  readonly levels: readonly PlannedLevel[];
  readonly direction: Direction;
  readonly overlays: FilterOverlays;
  readonly filterTf: TimeframeCode;
  /** Whether the chart's bar has the choice of the pair. */
  readonly hasPairChoice: boolean;
  readonly height: number;
}

/** Chart of the pair with the bot's planned prices. */
export const Market = memo(function Market(props: MarketProps) {
  const { pair, exchange, act, levels, direction, overlays, filterTf, hasPairChoice, height } = props;
  // Without `useMemo` each render would hand the chart a new `headerSlot`, for example whenever
  // `levels` change. This works only as long as the caller passes a stable `act`.
  const choice = useMemo(
    () => (hasPairChoice ? <PairChoice pair={pair} exchange={exchange} act={act} /> : undefined),
    [pair, exchange, act, hasPairChoice],
  );
  // A cross needs two lines, so the chart starts on `filterTf` from two EMA lines on, and on '60'
  // with one or none.
  return (
    <DcaBuilderChart
      symbol={pair}
      exchange={exchange}
      levels={levels}
      direction={direction}
      // EMA crosses are found on the filter's timeframe, so show that.
      initialTf={overlays.emaLines.length > 1 ? filterTf : '60'}
      height={height}
      headerSlot={choice}
      filters={overlays}
      filterTf={filterTf}
    />
  );
});
