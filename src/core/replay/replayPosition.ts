import { at, parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import { replayDraftKey } from './readReplayDrafts';

const KEPT_MS = 24 * 3_600_000;

/** Remembers where a replay stands. */
export function keepReplayPosition(
  symbol: string,
  tf: TimeframeCode,
  candles: readonly Candle[],
  cursor: number,
): void {
  const draft = { cursor, total: candles.length, time: candles[cursor]?.time, ts: Date.now() };
  safeSetItem(replayDraftKey(symbol, tf), JSON.stringify(draft));
}

/**
 * The bar on which a replay stood within the last day, for a history that may have moved on since; undefined without
 * one. A draft that does not know the time of its bar tells how far through the history it was.
 */
export function readReplayPosition(symbol: string, tf: TimeframeCode, candles: readonly Candle[]): number | undefined {
  const draft = parseJson(safeGetItem(replayDraftKey(symbol, tf)));
  const [cursor, total, time, ts] = [at(draft, 'cursor'), at(draft, 'total'), at(draft, 'time'), at(draft, 'ts')];
  if (typeof cursor !== 'number' || typeof total !== 'number' || typeof ts !== 'number') return undefined;
  if (Date.now() - ts >= KEPT_MS) return undefined;
  if (typeof time === 'number') return Math.max(0, lastBarAt(candles, time));
  if (total === candles.length) return cursor;
  return Math.round((cursor / Math.max(1, total - 1)) * (candles.length - 1));
}
