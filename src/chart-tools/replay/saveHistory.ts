import { replayDatasetKey } from '#core/replay/ReplayDataset';
import { replayDatasetStore } from '#core/replay/replayDatasetStore';
import { scheduleReplayStatePush } from '#core/replay/scheduleReplayStatePush';
import type { Candle } from '#records/market';
import type { WantedHistory } from './pageBack';

/** Stores a history on the device and returns whether that worked. Stores nothing if it is cancelled. */
export async function saveHistory(
  { symbol, tf, exchange }: WantedHistory,
  bars: readonly Candle[],
  signal: AbortSignal,
): Promise<boolean> {
  try {
    const key = replayDatasetKey(symbol, tf);
    await replayDatasetStore.save({ key, exchange, symbol, tf, bars, savedAt: Date.now() }, signal);
    scheduleReplayStatePush();
    return true;
  } catch (error) {
    signal.throwIfAborted();
    console.warn('[replay] the history could not be kept:', error);
    return false;
  }
}
