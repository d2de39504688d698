import type { Candle } from '#records/market';
import { type Column, withRoom } from './Column';

/** The bars of a chart, as formulas read them. */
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

/** The columns of a list of bars, which differs from the one before only from a bar on. */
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
    // One bar without a volume would spoil every sum after it.
    volume[i] = Number.isFinite(bar.volume) ? bar.volume : 0;
  }
  return { count, time, high, low, close, typical, volume };
}
