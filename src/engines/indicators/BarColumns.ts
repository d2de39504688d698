import type { Candle } from '#records/market';
import { type Column, withRoom } from './Column';

/** The bars of a chart as columns, for formulas. */
export interface BarColumns {
  readonly count: number;
  readonly time: Column;
  readonly high: Column;
  readonly low: Column;
  readonly close: Column;
  /** (High + low + close) / 3. */
  readonly typical: Column;
  readonly volume: Column;
}

const none = new Float64Array();

export const noBars: BarColumns = {
  count: 0,
  time: none,
  high: none,
  low: none,
  close: none,
  typical: none,
  volume: none,
};

/** Converts bars to columns. Values of the bars before `from` are taken over from `before`. */
export function readBars(bars: readonly Candle[], from = 0, before: BarColumns = noBars): BarColumns {
  const count = bars.length;
  const time = withRoom(before.time, count);
  const high = withRoom(before.high, count);
  const low = withRoom(before.low, count);
  const close = withRoom(before.close, count);
  const typical = withRoom(before.typical, count);
  const volume = withRoom(before.volume, count);
  for (let i = from; i < count; i += 1) {
    const bar = bars[i];
    if (!bar) continue;
    time[i] = bar.time;
    high[i] = bar.high;
    low[i] = bar.low;
    close[i] = bar.close;
    typical[i] = (bar.high + bar.low + bar.close) / 3;
    // A single bar without a volume would turn all later sums into NaN.
    volume[i] = Number.isFinite(bar.volume) ? bar.volume : 0;
  }
  return { count, time, high, low, close, typical, volume };
}
