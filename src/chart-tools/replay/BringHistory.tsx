/*
 * Tries to open the wanted history once on mounting and hands it to `onDone`. If there is none, or
 * opening fails, it reports that through `onMissing` and leaves the rest to the download dialog.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import type { ReplayHistory } from '#core/stores/replayStore';
import { openReplayHistory } from './openReplayHistory';
import type { WantedHistory } from './pageBack';
import { ReplayDownloadDialog } from './ReplayDownloadDialog';

interface BringHistoryProps {
  readonly wanted: WantedHistory;
  readonly timeframe: string;
  /** Downloads a missing history without asking. */
  readonly isAuto?: boolean;
  readonly onMissing?: () => void;
  readonly onDone: (history: ReplayHistory) => void;
  readonly onCancel: () => void;
}

/** Loads a history from the device, or else from the service. Unmounting cancels it. */
export function BringHistory({ onMissing, ...download }: BringHistoryProps) {
  const [isMissing, setIsMissing] = useState(false);
  const open = useEffectEvent(async (signal: AbortSignal) => {
    const history = await openReplayHistory(download.wanted, signal).catch(() => null);
    // A load can still finish after unmounting, and must then neither call the parent nor set
    // state.
    if (signal.aborted) return;
    if (history) {
      download.onDone(history);
      return;
    }
    setIsMissing(true);
    onMissing?.();
  });
  // The empty dependency list means that a changed `wanted` loads nothing; the component has to be
  // mounted anew for that.
  useEffect(() => {
    const life = new AbortController();
    open(life.signal);
    return () => life.abort();
  }, []);
  return isMissing && <ReplayDownloadDialog {...download} />;
}
