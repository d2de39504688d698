import { replayDatasetKey } from '#core/replay/ReplayDataset';
import { replayDatasetStore } from '#core/replay/replayDatasetStore';
import type { ReplayHistory } from '#core/stores/replayStore';
import { mergeCandles } from '#engines/candles/mergeCandles';
import { readCandles } from '#engines/candles/readCandles';
import type { Candle } from '#records/market';
import { isStale } from './historySize';
import { pageBack, type WantedHistory } from './pageBack';
import { saveHistory } from './saveHistory';

/** Adds the bars since the last stored one. Without an answer, or with one that leaves a gap, nothing changes. */
async function topUp(
  wanted: WantedHistory,
  stored: readonly Candle[],
  signal: AbortSignal,
): Promise<readonly Candle[]> {
  const knownTime = stored.at(-1)?.time ?? 0;
  try {
    const newer = await pageBack(wanted, signal, { knownTime });
    const isJoined = newer.length >= wanted.targetBars || newer.some(({ time }) => time <= knownTime);
    if (!isJoined) return stored;
    const candles = mergeCandles(stored, newer).slice(-wanted.targetBars);
    await saveHistory(wanted, candles, signal);
    return candles;
  } catch (error) {
    signal.throwIfAborted();
    console.warn('[replay] newer candles did not come:', error);
    return stored;
  }
}

/** The history on the device, brought up to now. Null if there is none, or if it can't be read. */
export async function openReplayHistory(wanted: WantedHistory, signal: AbortSignal): Promise<ReplayHistory | null> {
  const { symbol, tf } = wanted;
  const dataset = await replayDatasetStore.load(replayDatasetKey(symbol, tf)).catch(() => undefined);
  signal.throwIfAborted();
  const stored = readCandles(dataset?.bars);
  if (stored.length < 2) return null;
  const exchange = dataset?.exchange || wanted.exchange;
  const candles = isStale(tf, stored) ? await topUp({ ...wanted, exchange }, stored, signal) : stored;
  return { tf, exchange, candles };
}
