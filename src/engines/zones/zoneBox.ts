import type { ChartSpace } from '#engines/ChartSpace';
import type { ChartZone } from './ChartZone';

export interface ZoneBox {
  readonly left: number;
  readonly right: number;
  readonly top: number;
  readonly bottom: number;
}

/** Keeps a band that lies left of the visible area recognisable at the chart's edge. */
const LEAST_WIDTH = 2;

/** Position of a zone on the chart, or null if it is out of sight. */
export function zoneBox({ zone_low, zone_high, start_ts, end_ts }: ChartZone, space: ChartSpace): ZoneBox | null {
  const { width, height } = space;
  const [a, b] = [space.y(zone_high), space.y(zone_low)];
  // A logarithmic scale has no place for 0.
  if (!Number.isFinite(a) || !Number.isFinite(b)) return null;
  const [top, bottom] = [Math.min(a, b), Math.max(a, b)];
  const left = start_ts === null ? 0 : Math.min(Math.max(space.x(start_ts), 0), width);
  const right = end_ts === null ? width : Math.max(left + LEAST_WIDTH, Math.min(space.x(end_ts), width));
  return left >= width || right - left < LEAST_WIDTH || bottom < 0 || top > height
    ? null
    : { left, right, top, bottom };
}
