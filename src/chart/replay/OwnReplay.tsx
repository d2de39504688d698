/*
 * Runs the replay on its owner's chart: its bars, control bar, practice bar and exit button. The
 * replay's timeframe is in `history.tf` and the chart's in `code`. When they differ, the history
 * for the chart's timeframe is fetched and offered to the store, and if the store refuses it, the
 * chart goes back to the replay's timeframe. A reload takes the same way through a dialog, without
 * a change of timeframe.
 */
import { CirclePlay, Hourglass } from 'lucide-react';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { useFirstView } from '#chart/data/useFirstView';
import { BringHistory } from '#chart-tools/replay/BringHistory';
import { isCapped, mostBars } from '#chart-tools/replay/historySize';
import { ReplayControlBar } from '#chart-tools/replay/ReplayControlBar';
import { ReplayDownloadDialog } from '#chart-tools/replay/ReplayDownloadDialog';
import { rememberReplay } from '#chart-tools/replay/rememberReplay';
import { latestBars } from '#chart-tools/replay/replayRange';
import { tfOfCode } from '#charting/chartTimeframes';
import { PutAt } from '#charting/places';
import { replayPolicyQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { type ReplayHistory, replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { Dot } from '#ui/Dot';
import { IconButton } from '#ui/IconButton';
import { PracticeBar } from './PracticeBar';
import { tellWhereItBegins } from './tellWhereItBegins';
import { useReplayBars } from './useReplayBars';
import { useWantedHistory } from './useWantedHistory';

/** The replay on the chart that controls it. */
export function OwnReplay({ history }: { readonly history: ReplayHistory }) {
  const t = useTranslate();
  const { host, code, exchange, timeframe, timeZone, pickTimeframe } = useChartScene();
  const wanted = useWantedHistory();
  const { data: policy } = useServiceQuery(replayPolicyQuery());
  const keepsPosition = policy?.features?.draft_save === true;
  const { bars } = useFirstView();
  const { changeHistory, pause, exit } = replayStore.getState();
  const [isReloading, setIsReloading] = useState(false);

  // Without an argument the hook shows the bars of the replay itself, while null would leave the
  // chart live.
  useReplayBars();
  // What rememberReplay returns is the cleanup, which React runs when the policy no longer allows
  // it or the component goes.
  useEffect(() => (keepsPosition ? rememberReplay() : undefined), [keepsPosition]);
  // The effect does nothing but return `pause` as its cleanup, so the replay does not run on
  // without its controls.
  useEffect(() => pause, [pause]);

  // A chart that is mounted again has its first timeframe; the replay goes on in its own.
  const replayed = tfOfCode(history.tf);
  // Holds the timeframe from the first render. Later changes of the history must not make the
  // effect below pick a timeframe again.
  const first = useRef(replayed);
  // False until the chart has been put back on the replay's timeframe. Without it, the first
  // render after a new mount would take the difference for a choice of the user and fetch a
  // history.
  const [isBack, setIsBack] = useState(false);
  useLayoutEffect(() => {
    if (first.current) pickTimeframe(first.current);
    setIsBack(true);
  }, [pickTimeframe]);

  // With a replay on '15', picking '60' makes this true until changeHistory accepts the bars for
  // '60' or the chart returns to '15'. Meanwhile the exit button is replaced by a disabled one.
  const isChanging = isBack && history.tf !== code;

  return (
    <>
      <PutAt place="toolbar" order={80}>
        {isChanging ? (
          <IconButton icon={Hourglass} label={t('chartCard.replayMemuat')} pressed disabled />
        ) : (
          <IconButton icon={CirclePlay} label={t('chartCard.replayKeluar')} pressed onClick={exit} />
        )}
        <span role="status" title={t('chartCard.replayAktif')} aria-label={t('chartCard.replayAktif')}>
          <Dot tone="warn" />
        </span>
      </PutAt>
      <PutAt place="below" order={10}>
        <ReplayControlBar
          timeZone={timeZone ?? 'UTC'}
          exchange={exchange}
          cappedAt={isCapped(history.tf, history.candles.length, policy) ? mostBars(policy) : null}
          onJumpToLatest={() => host.view.show(latestBars(host.bars.list.length, bars))}
          onReload={() => {
            // Paused first, so the replay does not move on behind the dialog.
            pause();
            setIsReloading(true);
          }}
        />
      </PutAt>
      <PracticeBar />
      {isChanging && (
        <BringHistory
          key={code}
          wanted={wanted}
          timeframe={timeframe}
          isAuto
          onMissing={pause}
          onDone={(next) => {
            // When the store refuses, the message comes first and then the old timeframe, which
            // makes `history.tf` and `code` equal again and removes BringHistory.
            if (changeHistory(next)) return;
            tellWhereItBegins(next, timeframe);
            if (replayed) pickTimeframe(replayed);
          }}
          onCancel={() => replayed && pickTimeframe(replayed)}
        />
      )}
      {isReloading && (
        <ReplayDownloadDialog
          key={code}
          wanted={wanted}
          timeframe={timeframe}
          onDone={(next) => {
            // After a refusal the replay keeps its present history. The timeframe has not changed,
            // so there is none to go back to.
            setIsReloading(false);
            if (!changeHistory(next)) tellWhereItBegins(next, timeframe);
          }}
          onCancel={() => setIsReloading(false)}
        />
      )}
    </>
  );
}
