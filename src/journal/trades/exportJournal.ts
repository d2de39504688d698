/*
 * Fetches the trades of a period as a file and hands it to the device, by a browser download or
 * through the native app. The request counts as done only after `save` has finished, so a failure
 * in either step ends in `treats`.
 */
import { clickDownload } from '#base/clickDownload';
import { bytesToBase64 } from '#base/dataUrl';
import { getJournalExport } from '#core/api/journal';
import { isNativeApp } from '#core/phone/nativeBridge';
import { saveChartFile } from '#core/phone/saveChartFile';
import { defineMutation } from '#core/query/defineMutation';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { JournalPeriod } from '#journal/figures/days';
import type { DayText } from '#records/units';

interface Exported {
  readonly period: JournalPeriod;
  readonly date: DayText;
}

async function save(name: string, file: Blob): Promise<void> {
  if (isNativeApp()) {
    // The native side takes a data URL, so the bytes are encoded as base64 first.
    const base64 = bytesToBase64(new Uint8Array(await file.arrayBuffer()));
    await saveChartFile({ name, dataUrl: `data:text/csv;base64,${base64}` });
    return;
  }
  const address = URL.createObjectURL(file);
  clickDownload(address, name);
  // An object URL keeps its blob in memory until it is revoked.
  URL.revokeObjectURL(address);
}

/** Saves the trades of a period as a CSV file. */
export const exportJournalMutation = defineMutation({
  oneAtATime: ({ period, date }: Exported) => [period, date],
  async request(token, { period, date }: Exported) {
    const file = await getJournalExport(token, period, date);
    // The period is part of the name unless it is daily.
    await save(`journal-${date}${period === 'daily' ? '' : `-${period}`}.csv`, file);
  },
  // Returning true marks the error as dealt with, after the toast has told the user.
  treats(error) {
    console.error('Journal export failed:', error);
    toast.error(translate('journal.log.exportFail'));
    return true;
  },
});
