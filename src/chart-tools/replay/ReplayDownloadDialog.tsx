/*
 * Asks whether to download a replay history, then shows how many bars have come. The loading flag
 * drives it: the primary button sets it, or `isAuto` does from the first render, and an effect
 * then runs the download under its own abort signal. Progress goes into the count behind the
 * meter, and a finished history goes to `onDone`. Cancelling only calls `onCancel`, so the
 * download stops when the parent unmounts the dialog.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { localeTag } from '#core/format/localeTag';
import { cloudReplayDataset } from '#core/replay/cloudReplayStore';
import type { ReplayHistory } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Meter } from '#ui/Meter';
import { Dialog } from '#ui/overlays/Dialog';
import { downloadReplayHistory } from './downloadReplayHistory';
import type { WantedHistory } from './pageBack';

interface ReplayDownloadDialogProps {
  readonly wanted: WantedHistory;
  /** The timeframe as charts write it. */
  readonly timeframe: string;
  /** Starts without asking. */
  readonly isAuto?: boolean;
  readonly onDone: (history: ReplayHistory) => void;
  readonly onCancel: () => void;
}

/** Downloads a history. A cancelled download leaves nothing behind, a failed one can be repeated. */
export function ReplayDownloadDialog({
  wanted,
  timeframe,
  isAuto = false,
  onDone,
  onCancel,
}: ReplayDownloadDialogProps) {
  const t = useTranslate();
  const [isLoading, setIsLoading] = useState(isAuto);
  const [loaded, setLoaded] = useState(0);

  // As an effect event this reads the latest `wanted` and `onDone` without being a dependency, so
  // a parent that renders again with new objects does not restart a running download.
  const download = useEffectEvent(async (signal: AbortSignal) => {
    try {
      const history = await downloadReplayHistory(wanted, signal, setLoaded);
      onDone(history);
    } catch (error) {
      // The abort comes from the effect's cleanup, so there is no question to return to and
      // nothing to report.
      if (signal.aborted) return;
      console.warn('[replay] the history did not come:', error);
      setLoaded(0);
      // Brings the question back. The flag must fall to false first, because the effect starts a
      // new download only when the flag changes.
      setIsLoading(false);
    }
  });
  useEffect(() => {
    if (!isLoading) return;
    const life = new AbortController();
    download(life.signal);
    return () => life.abort();
  }, [isLoading]);

  const write = (count: number) => count.toLocaleString(localeTag());
  const bar = write(wanted.targetBars);
  const elsewhere = cloudReplayDataset(wanted.symbol, wanted.tf);
  const count = t('chartCard.replayDlJumlah', { ada: write(loaded), bar });
  return (
    <Dialog
      open
      onClose={onCancel}
      closeOnBackdrop={false}
      title={t('chartCard.replayDlJudul', { sym: wanted.symbol, tf: timeframe })}
      footer={
        isLoading ? (
          <Button onClick={onCancel}>{t('ui.cancel')}</Button>
        ) : (
          <>
            <Button onClick={onCancel}>{t('chartCard.replayDlNanti')}</Button>
            <Button look="primary" onClick={() => setIsLoading(true)}>
              {t('chartCard.replayDlMulai')}
            </Button>
          </>
        )
      }
    >
      {isLoading ? (
        <>
          <p>{t('chartCard.replayDlProses')}</p>
          <Meter label={t('chartCard.replayMemuat')} value={loaded} max={wanted.targetBars} text={count} />
          <p className="sub">{count}</p>
        </>
      ) : (
        <>
          <p>{t('chartCard.replayDlIsi', { bar })}</p>
          {elsewhere && <p className="sub">{t('chartCard.replayDlAkun', { bar: write(elsewhere.barCount) })}</p>}
        </>
      )}
    </Dialog>
  );
}
