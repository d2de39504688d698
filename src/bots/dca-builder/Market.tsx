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
  /** Of whichever builder it stands in. */
  readonly act: (change: () => { readonly pair: string }) => void;
}

const NOTHING: readonly WatchlistItem[] = [];

export const PairChoice = memo(function PairChoice({ pair, exchange, act }: PairChoiceProps) {
  const t = useTranslate();
  const { data } = useServiceQuery(watchlistQuery());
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
  /** The pair can be chosen elsewhere. */
  readonly hasPairChoice: boolean;
  readonly height: number;
}

/** The pair's chart with everything that the bot would do on it. */
export const Market = memo(function Market(props: MarketProps) {
  const { pair, exchange, act, levels, direction, overlays, filterTf, hasPairChoice, height } = props;
  const choice = useMemo(
    () => (hasPairChoice ? <PairChoice pair={pair} exchange={exchange} act={act} /> : undefined),
    [pair, exchange, act, hasPairChoice],
  );
  return (
    <DcaBuilderChart
      symbol={pair}
      exchange={exchange}
      levels={levels}
      direction={direction}
      // Crossing lines are judged in the bars that the filter looks at.
      initialTf={overlays.emaLines.length > 1 ? filterTf : '60'}
      height={height}
      headerSlot={choice}
      filters={overlays}
      filterTf={filterTf}
    />
  );
});
