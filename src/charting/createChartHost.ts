import type { ChartHost } from './ChartHost';
import type { ChartLook } from './ChartLook';

/** Draws a chart into an element, which needs a size of its own. */
export function createChartHost(element: HTMLElement, look: ChartLook): ChartHost {
  throw new Error(`no chart yet for ${element.className} ${look.timeZone}`);
}
