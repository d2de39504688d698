import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import { readReplayDraft, replayDraftKey, writeReplayDraft } from './readReplayDrafts';

const KEPT_MS = 24 * 3_600_000;

/** Remembers where a replay stands. */
export function keepReplayPosition(
  symbol: string,
  tf: TimeframeCode,
  candles: readonly Candle[],
  cursor: number,
): void {
  const draft = { cursor, total: candles.length, time: candles[cursor]?.time, ts: Date.now() };
  writeReplayDraft(replayDraftKey(symbol, tf), draft);
}

/**
 * The bar on which a replay stood within the last day, for a history that may have moved on since; undefined without
 * one. A draft that does not know the time of its bar tells how far through the history it was.
 */
export function readReplayPosition(symbol: string, tf: TimeframeCode, candles: readonly Candle[]): number | undefined {
  const draft = readReplayDraft(replayDraftKey(symbol, tf));
  if (!draft || Date.now() - draft.ts >= KEPT_MS) return undefined;
  const { cursor, total, time } = draft;
  if (time !== undefined) return Math.max(0, lastBarAt(candles, time));
  if (total === candles.length) return cursor;
  return Math.round((cursor / Math.max(1, total - 1)) * (candles.length - 1));
}
