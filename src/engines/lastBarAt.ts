import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';

/** Index of the last candle that opened at or before `time`, or -1. Candles are oldest first. */
export function lastBarAt(candles: readonly Pick<Candle, 'time'>[], time: UnixSeconds): number {
  let low = 0;
  let high = candles.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    const candle = candles[middle];
    if (candle && candle.time <= time) low = middle + 1;
    else high = middle;
  }
  return low - 1;
}
