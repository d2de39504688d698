import { useEffect, useEffectEvent, useState } from 'react';
import type { ReplayHistory } from '#core/stores/replayStore';
import { openReplayHistory } from './openReplayHistory';
import type { WantedHistory } from './pageBack';
import { ReplayDownloadDialog } from './ReplayDownloadDialog';

interface BringHistoryProps {
  readonly wanted: WantedHistory;
  readonly timeframe: string;
  /** Downloads what is missing without a question. */
  readonly isAuto?: boolean;
  readonly onMissing?: () => void;
  readonly onDone: (history: ReplayHistory) => void;
  readonly onCancel: () => void;
}

/** Brings a history from the device, or else from the service. Called off when it is taken away. */
export function BringHistory({ onMissing, ...download }: BringHistoryProps) {
  const [isMissing, setIsMissing] = useState(false);
  const open = useEffectEvent(async (signal: AbortSignal) => {
    const history = await openReplayHistory(download.wanted, signal).catch(() => null);
    if (signal.aborted) return;
    if (history) {
      download.onDone(history);
      return;
    }
    setIsMissing(true);
    onMissing?.();
  });
  useEffect(() => {
    const life = new AbortController();
    open(life.signal);
    return () => life.abort();
  }, []);
  return isMissing && <ReplayDownloadDialog {...download} />;
}
