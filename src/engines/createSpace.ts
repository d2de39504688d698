import type { UnixSeconds } from '#records/units';
import type { ChartSpace } from './ChartSpace';
import { lastBarAt } from './lastBarAt';

/** The chart as it was drawn, in plain numbers. */
export interface DrawnView {
  readonly width: number;
  readonly height: number;
  readonly barWidth: number;
  /** x of the first bar's middle, usually far left of the visible area. */
  readonly firstX: number;
  readonly bars: readonly { readonly time: UnixSeconds }[];
  readonly interval: number;
  /** Prices at the upper edge, in the middle and at the lower edge. */
  readonly prices: readonly [upper: number, middle: number, lower: number];
  readonly isLog?: boolean;
}

/**
 * Offset of a logarithmic scale. `lightweight-charts` spaces it evenly in log(price + offset), with an offset that
 * depends on the visible prices. The price in the middle of the chart reveals it.
 */
function logOffset([upper, middle, lower]: DrawnView['prices']): number {
  const offset = (upper * lower - middle * middle) / (2 * middle - upper - lower);
  return Number.isFinite(offset) && offset > 0 && offset < Math.min(upper, lower) ? offset : 0;
}

export function createSpace({ width, height, barWidth, firstX, bars, interval, prices, isLog }: DrawnView): ChartSpace {
  const [upper, , lower] = prices;
  const last = bars.length - 1;
  const firstTime = bars[0]?.time ?? 0;
  const lastTime = bars[last]?.time ?? 0;

  function barOf(time: UnixSeconds): number {
    const before = lastBarAt(bars, time);
    if (before < 0) return (time - firstTime) / interval;
    if (before >= last) return last + (time - lastTime) / interval;
    const from = bars[before]?.time ?? 0;
    const to = bars[before + 1]?.time ?? 0;
    return before + (time - from) / (to - from);
  }
  const bar = (x: number) => Math.round((x - firstX) / barWidth);

  const offset = isLog ? logOffset(prices) : 0;
  const level = isLog
    ? (price: number) => Math.log(Math.max(price + offset, Number.MIN_VALUE))
    : (price: number) => price;
  const priceOf = isLog ? (height: number) => Math.exp(height) - offset : (height: number) => height;
  const top = level(upper);
  const perPixel = (level(lower) - top) / height;

  return {
    width,
    height,
    barWidth,
    x: (time) => firstX + barOf(time) * barWidth,
    y: (price) => (level(price) - top) / perPixel,
    bar,
    time(x) {
      const number = bar(x);
      if (number < 0) return firstTime + number * interval;
      return bars[number]?.time ?? lastTime + (number - last) * interval;
    },
    price: (y) => priceOf(top + y * perPixel),
  };
}
