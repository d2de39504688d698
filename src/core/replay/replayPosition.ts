import { DAY_MS } from '#base/durations';
import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import { readReplayDraft, replayDraftKey, writeReplayDraft } from './readReplayDrafts';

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
 * Index of the bar on which a replay stood within the last day; undefined if there is none. The history may have
 * changed since, so the bar is found by its time. A draft without a time gives the share of the history that was
 * played.
 */
export function readReplayPosition(symbol: string, tf: TimeframeCode, candles: readonly Candle[]): number | undefined {
  const draft = readReplayDraft(replayDraftKey(symbol, tf));
  if (!draft || Date.now() - draft.ts >= DAY_MS) return undefined;
  const { cursor, total, time } = draft;
  if (time !== undefined) return Math.max(0, lastBarAt(candles, time));
  if (total === candles.length) return cursor;
  return Math.round((cursor / Math.max(1, total - 1)) * (candles.length - 1));
}
