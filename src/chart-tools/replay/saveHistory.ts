import { replayDatasetKey } from '#core/replay/ReplayDataset';
import { replayDatasetStore } from '#core/replay/replayDatasetStore';
import { scheduleReplayStatePush } from '#core/replay/scheduleReplayStatePush';
import type { Candle } from '#records/market';
import type { WantedHistory } from './pageBack';

/** Keeps a history on the device, and answers whether there was room for it. */
export async function saveHistory({ symbol, tf, exchange }: WantedHistory, bars: readonly Candle[]): Promise<boolean> {
  try {
    const key = replayDatasetKey(symbol, tf);
    await replayDatasetStore.save({ key, exchange, symbol, tf, bars, savedAt: Date.now() });
    scheduleReplayStatePush();
    return true;
  } catch (error) {
    console.warn('[replay] the history could not be kept:', error);
    return false;
  }
}
