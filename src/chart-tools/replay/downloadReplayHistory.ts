import type { ReplayHistory } from '#core/stores/replayStore';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import { pageBack, type WantedHistory } from './pageBack';
import { saveHistory } from './saveHistory';

/**
 * Downloads a history and stores it on the device, but nothing if it is cancelled. Without room on the device, the
 * history can still be replayed.
 */
export async function downloadReplayHistory(
  wanted: WantedHistory,
  signal: AbortSignal,
  onLoad: (count: number) => void,
): Promise<ReplayHistory> {
  const found = await pageBack(wanted, signal, { onLoad });
  if (found.length < 2) throw new Error('Data candle ga cukup buat pair/TF ini.');
  const candles = found.slice(-wanted.targetBars);
  if (!(await saveHistory(wanted, candles, signal))) toast.error(translate('chartCard.replayTidakTersimpan'));
  signal.throwIfAborted();
  return { tf: wanted.tf, exchange: wanted.exchange, candles };
}
