/*
 * Lets a chart show another chart's replay on its own timeframe. It first searches the device for
 * the history; if there is none, the chart stays live and offers a download. Once a history is
 * found or downloaded, its bars are shown and a toolbar button can ask for ownership. That request
 * goes through the store and comes back as `isAsked`, and only then is the history handed over.
 */
import { MonitorPlay } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { openReplayHistory } from '#chart-tools/replay/openReplayHistory';
import { ReplayDownloadDialog } from '#chart-tools/replay/ReplayDownloadDialog';
import { PutAt } from '#charting/places';
import { type ReplayHistory, replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { IconButton } from '#ui/IconButton';
import { Note } from '#ui/Note';
import { ReplayLock } from './ReplayLock';
import { tellWhereItBegins } from './tellWhereItBegins';
import { useReplayBars } from './useReplayBars';
import { useWantedHistory } from './useWantedHistory';

/** A second chart of the replayed pair. It shows the same time on its own timeframe, and can take the replay over. */
export function FollowReplay() {
  const t = useTranslate();
  const { slot, timeframe } = useChartScene();
  const wanted = useWantedHistory();
  /** Undefined while the device is searched, null if it has none. */
  const [history, setHistory] = useState<ReplayHistory | null>();
  const [isDownloading, setIsDownloading] = useState(false);
  const { symbol, tf, exchange, targetBars } = wanted;
  // The fields are listed one by one because useWantedHistory returns a new object at each render,
  // which would start the search again each time.
  useEffect(() => {
    const life = new AbortController();
    // A failed search counts as finding nothing, so the download is offered. A result that arrives
    // after the abort is dropped, as it belongs to an earlier request.
    openReplayHistory({ symbol, tf, exchange, targetBars }, life.signal)
      .catch(() => null)
      .then((found) => life.signal.aborted || setHistory(found));
    return () => life.abort();
  }, [symbol, tf, exchange, targetBars]);
  // While there is no history this passes null, which leaves the chart live.
  useReplayBars(history ?? null);

  const isAsked = useStore(replayStore, ({ newOwner }) => newOwner === slot);
  useEffect(() => {
    // The request can arrive during the search, so it waits until the result is known. A result of
    // null is handed over too, but without a message, as there is no beginning to tell.
    if (!isAsked || history === undefined) return;
    if (!replayStore.getState().handOver(history) && history) tellWhereItBegins(history, timeframe);
  }, [isAsked, history, timeframe]);

  if (history) {
    return (
      <PutAt place="toolbar" order={100}>
        <IconButton
          icon={MonitorPlay}
          label={t('chartCard.ambilAlihReplay')}
          onClick={() => replayStore.getState().askToTakeOver(slot)}
        />
      </PutAt>
    );
  }
  return (
    <>
      <ReplayLock />
      {history === null && !isDownloading && (
        <PutAt place="strip" order={10}>
          <Note
            role="status"
            end={
              <Button size="sm" onClick={() => setIsDownloading(true)}>
                {t('chartCard.replayIkuti')}
              </Button>
            }
          >
            {t('chartCard.replayBelumAda', { tf: timeframe })}
          </Note>
        </PutAt>
      )}
      {isDownloading && (
        <ReplayDownloadDialog
          wanted={wanted}
          timeframe={timeframe}
          isAuto
          onDone={(next) => {
            // The history goes into the same state as one found on the device, so the bars and the
            // button appear without another search.
            setIsDownloading(false);
            setHistory(next);
          }}
          onCancel={() => setIsDownloading(false)}
        />
      )}
    </>
  );
}
