/*
 * Saves a chart as a picture or its candles as CSV. Both exports hand their save to saveAndTell,
 * which awaits it and turns the outcome into a toast, so a failed save does not reject the promise
 * that the caller gets.
 */
import { CANDLE_LIMIT } from '#base/settings';
import type { ChartScene } from '#chart/ChartScene';
import { candlesDownloadUrl } from '#core/api/market';
import { saveChartFile, saveChartFileFromUrl } from '#core/phone/saveChartFile';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/** Browsers show their downloads themselves. The phone app saves silently, so it needs a toast. */
async function saveAndTell(save: () => Promise<'native' | 'web'>, saved: string, failed: string): Promise<void> {
  try {
    if ((await save()) === 'native') toast.success(translate(saved));
  } catch (error) {
    const sebab = error instanceof Error ? error.message : String(error);
    toast.error(translate(failed, { sebab }));
  }
}

/**
 * The picture is taken inside the save, so an error while taking it shows the failure toast too.
 * The time in the name keeps snapshots of the same chart apart.
 */
export const takeChartSnapshot = ({ host, pair, timeframe }: ChartScene): Promise<void> =>
  saveAndTell(
    async () => saveChartFile({ name: `chart-${pair.sym}-${timeframe}-${Date.now()}.png`, dataUrl: host.picture() }),
    'chartCard.snapshotTersimpan',
    'chartCard.snapshotGagal',
  );

export const downloadCandleCsv = ({ pair, timeframe, code, exchange }: ChartScene): Promise<void> =>
  saveAndTell(
    () =>
      saveChartFileFromUrl({
        url: candlesDownloadUrl(pair.sym, code, CANDLE_LIMIT, exchange),
        fallbackName: `candles-${pair.sym}-${timeframe}.csv`,
      }),
    'chartCard.csvTersimpan',
    'chartCard.csvGagal',
  );
