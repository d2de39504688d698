import type { UnixSeconds } from '#records/units';

/**
 * Converts times and prices to pixels and back, for the price area as it was last drawn. Input may lie beyond its
 * edges.
 */
export interface ChartSpace {
  readonly width: number;
  readonly height: number;
  readonly barWidth: number;
  x(time: UnixSeconds): number;
  y(price: number): number;
  /** Index of the bar at x. It goes on below 0 and beyond the last bar. */
  bar(x: number): number;
  /** Opening time of the bar at x, calculated where there is no bar. */
  time(x: number): UnixSeconds;
  price(y: number): number;
}
