import { type ReactNode, useMemo } from 'react';
import { pricedLine } from '#chart/lines/pricedLine';
import type { PriceLine } from '#charting/PriceLines';
import type { FilterOverlays } from '#engines/bots/filterOverlays';
import type { Direction, TimeframeCode } from '#records/units';
import { BotChart } from './BotChart';

/** A price that a planned DCA bot would act at. */
export interface BuilderChartLevel {
  readonly price: number;
  /** Its title on the price scale. */
  readonly label: string;
  readonly kind: keyof typeof LOOKS;
}

const LOOKS = {
  entry: { color: '#9aa0b5' },
  so: { color: '#6b7280', dash: 'dashed' },
  avg: { color: '#fb923c', dash: 'large' },
  tp: { color: '#22c55e', width: 2 },
  sl: { color: '#ef4444', width: 2, dash: 'dashed' },
  liq: { color: '#f59e0b', width: 2, dash: 'dashed' },
  maxdd: { color: '#e11d48', width: 2 },
} as const satisfies Readonly<Record<string, Pick<PriceLine, 'color' | 'width' | 'dash'>>>;

interface DcaBuilderChartProps {
  readonly symbol: string;
  readonly exchange: string;
  readonly levels: readonly BuilderChartLevel[];
  readonly direction: Direction;
  readonly initialTf?: TimeframeCode;
  /** Of the prices, in px: panes of oscillators come on top. */
  readonly height?: number;
  /** Stands at the left of the chart's bar. */
  readonly headerSlot?: ReactNode;
  /** `filterOverlays(plan)`. The chart finds their zones and levels itself. */
  readonly filters?: FilterOverlays;
  /** The timeframe that the filters look at. */
  readonly filterTf?: TimeframeCode;
}

/** What a DCA bot would do, on the candles of its pair, while it is being built. */
export function DcaBuilderChart(props: DcaBuilderChartProps) {
  const { levels, initialTf = '60', height = 360, headerSlot, ...chart } = props;
  const lines = useMemo(
    () =>
      levels.flatMap(({ price, label, kind }) =>
        pricedLine(`${kind}${label}`, price, { ...LOOKS[kind], title: label, hasLabel: true }),
      ),
    [levels],
  );
  // A liquidation may lie so far away that it would flatten the candles.
  const near = useMemo(
    () =>
      levels
        .filter(({ price, kind }) => price > 0 && Number.isFinite(price) && kind !== 'liq' && kind !== 'maxdd')
        .map(({ price }) => price),
    [levels],
  );
  return (
    <BotChart
      {...chart}
      tf={initialTf}
      height={height}
      header={headerSlot}
      lines={lines}
      hasPriceLine
      inSight={near}
      isFittedOnce
    />
  );
}
