import type { UnixSeconds } from '#records/units';

/** Where times and prices stand on the price area, as it was drawn last. Every function answers for every input. */
export interface ChartSpace {
  readonly width: number;
  readonly height: number;
  readonly barWidth: number;
  x(time: UnixSeconds): number;
  y(price: number): number;
  /** The number of the bar at x, below 0 and beyond the last one too. */
  bar(x: number): number;
  /** When the bar at x opened, or would open. */
  time(x: number): UnixSeconds;
  price(y: number): number;
}
