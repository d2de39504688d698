import type { ReactNode } from 'react';
import type { FilterOverlays } from '#engines/bots/filterOverlays';
import type { TimeframeCode } from '#records/units';
import { BotChart } from './BotChart';

/** A price that a planned DCA bot would act at. */
export interface BuilderChartLevel {
  readonly price: number;
  /** Its title on the price scale. */
  readonly label: string;
  readonly kind: 'entry' | 'so' | 'avg' | 'tp' | 'sl' | 'liq' | 'maxdd';
}

interface DcaBuilderChartProps {
  readonly symbol: string;
  readonly exchange: string;
  readonly levels: readonly BuilderChartLevel[];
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
  const { levels: _, initialTf = '60', height = 360, headerSlot, ...chart } = props;
  return <BotChart {...chart} tf={initialTf} height={height} header={headerSlot} lines={[]} />;
}
