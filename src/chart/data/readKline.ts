import type { JsonObject } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import { readCandle } from '#engines/candles/readCandles';
import type { Candle } from '#records/market';

/** Reads the bar of a live frame. Null for other pairs, other frames and incomplete bars. */
export function readKline(frame: JsonObject, symbol: string): Candle | null {
  if (frame.type !== 'kline.update') return null;
  if (frame.symbol && String(frame.symbol).toUpperCase() !== symbol.toUpperCase()) return null;
  const start = numberOrNull(frame.start);
  return start === null ? null : readCandle({ ...frame, time: start / 1000 });
}
