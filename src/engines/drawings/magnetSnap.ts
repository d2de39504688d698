import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { ChartPoint } from './Drawing';

const nearestTo =
  (wanted: number) =>
  (best: number, next: number): number =>
    Math.abs(next - wanted) < Math.abs(best - wanted) ? next : best;

/**
 * Moves a point to the nearest of open, high, low and close, on the bar that is nearest in time. Of two equally near
 * bars, the earlier one counts.
 */
export function magnetSnap(point: ChartPoint, bars: readonly Candle[]): ChartPoint {
  const before = Math.max(0, lastBarAt(bars, point.time));
  const [earlier, later] = [bars[before], bars[before + 1]];
  if (!earlier) return point;
  const bar = later && later.time - point.time < point.time - earlier.time ? later : earlier;
  const { time, open, high, low, close } = bar;
  return { time, price: [open, high, low, close].reduce(nearestTo(point.price)) };
}
