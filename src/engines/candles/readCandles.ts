import { isObject } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import type { Candle } from '#records/market';

const priceOrNull = (value: unknown) => {
  const price = numberOrNull(value);
  return price !== null && price > 0 ? price : null;
};

/** A candle as it came from outside, or null when a time or a price makes no sense. */
export function readCandle(row: unknown): Candle | null {
  if (!isObject(row)) return null;
  const time = numberOrNull(row.time);
  const [open, high, low, close] = [row.open, row.high, row.low, row.close].map(priceOrNull);
  if (time === null || time <= 0 || !open || !high || !low || !close) return null;
  return { time: Math.floor(time), open, high, low, close, volume: numberOrNull(row.volume) ?? 0 };
}

/** The candles of an answer, oldest first and each time once; what makes no sense is left out. */
export function readCandles(answer: unknown): readonly Candle[] {
  const candles = (Array.isArray(answer) ? answer : []).map(readCandle).filter((candle) => candle !== null);
  const isInOrder = candles.every(({ time }, bar) => time > (candles[bar - 1]?.time ?? 0));
  if (isInOrder) return candles;
  // Of two with the same time the later one is the newer one.
  return [...new Map(candles.map((candle) => [candle.time, candle])).values()].sort((a, b) => a.time - b.time);
}
