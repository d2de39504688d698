import { isObject } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { positiveOrNull } from '#base/positiveOrNull';
import type { Candle } from '#records/market';

/** Reads a candle from outside. Null if its time or a price is invalid. */
export function readCandle(row: unknown): Candle | null {
  if (!isObject(row)) return null;
  const time = numberOrNull(row.time);
  const [open, high, low, close] = [row.open, row.high, row.low, row.close].map(positiveOrNull);
  if (time === null || time <= 0 || !open || !high || !low || !close) return null;
  return { time: Math.floor(time), open, high, low, close, volume: numberOrNull(row.volume) ?? 0 };
}

/** Reads the candles of an answer: oldest first, one for each time, without invalid ones. */
export function readCandles(answer: unknown): readonly Candle[] {
  const candles = (Array.isArray(answer) ? answer : []).map(readCandle).filter((candle) => candle !== null);
  const isInOrder = candles.every(({ time }, bar) => time > (candles[bar - 1]?.time ?? 0));
  if (isInOrder) return candles;
  // Of two candles with the same time, the later one in the answer is newer.
  return [...new Map(candles.map((candle) => [candle.time, candle])).values()].sort((a, b) => a.time - b.time);
}
