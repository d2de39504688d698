import { type ReactNode, useMemo } from 'react';
import { pricedLine } from '#chart/lines/pricedLine';
import type { PriceLine } from '#charting/PriceLines';
import type { FilterOverlays } from '#engines/bots/filterOverlays';
import type { Direction, TimeframeCode } from '#records/units';
import { BotChart } from './BotChart';

/** Price at which a planned DCA bot would act. */
export interface BuilderChartLevel {
  readonly price: number;
  /** Title of the line on the price scale. */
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
  /** Height of the price pane in px. Each oscillator adds a pane below it. */
  readonly height?: number;
  /** Shown at the left of the bar above the chart. */
  readonly headerSlot?: ReactNode;
  /** `filterOverlays(plan)`. The chart loads their zones and levels itself. */
  readonly filters?: FilterOverlays;
  /** Timeframe of the bot's entry filters. */
  readonly filterTf?: TimeframeCode;
}

/** Prices of a DCA bot that is being built, on the candles of its pair. */
export function DcaBuilderChart(props: DcaBuilderChartProps) {
  const { levels, initialTf = '60', height = 360, headerSlot, ...chart } = props;
  const lines = useMemo(
    () =>
      levels.flatMap(({ price, label, kind }) =>
        pricedLine(`${kind}${label}`, price, { ...LOOKS[kind], title: label, hasLabel: true }),
      ),
    [levels],
  );
  // Liquidation and drawdown limit may be so far away that scaling to them would flatten the candles.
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
