import type { Bars } from '#charting/Bars';
import type { ChartHost } from '#charting/ChartHost';

/** The parts of a chart host that presses on drawings need. */
export interface DrawnChart extends Pick<ChartHost, 'space'> {
  readonly bars: Pick<Bars, 'list'>;
}
