import type { Bars } from '#charting/Bars';
import type { ChartHost } from '#charting/ChartHost';

/** What presses need to know of the chart. */
export interface DrawnChart extends Pick<ChartHost, 'space'> {
  readonly bars: Pick<Bars, 'list'>;
}
