/*
 * Exports the data of one chart symbol for a signed-in user and tells the outcome in a toast.
 */
import { Download } from 'lucide-react';
import { useRef, useState } from 'react';
import { saveChartExport } from '#chart-tools/export/saveChartExport';
import { authStore } from '#core/session/authStore';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import { ActionButton } from './ActionButton';

export function ExportButton({ symbol }: { readonly symbol: string }) {
  const t = useTranslate();
  // A ref and not only state, because `busy` is not seen before the next render: a second click
  // until then would start another export.
  const isRunning = useRef(false);
  const [busy, setBusy] = useState(false);

  async function save(): Promise<void> {
    const { accessToken } = authStore.getState();
    // Without a token the press ends here, with no toast.
    if (isRunning.current || !accessToken) return;
    isRunning.current = true;
    setBusy(true);
    try {
      await saveChartExport(accessToken, symbol);
      toast.success(t('drawingTools.csvDownloaded'));
    } catch (error) {
      console.warn('[drawings] nothing was exported:', error);
      toast.error(t('drawingTools.exportError'));
    }
    // Reached after a failure too, because the catch does not throw again.
    isRunning.current = false;
    setBusy(false);
  }
  return <ActionButton icon={Download} name="export" isCommon busy={busy} onClick={save} />;
}
