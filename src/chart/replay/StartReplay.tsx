/*
 * Offers the button that begins a replay on this chart. A press mounts BringHistory, which
 * delivers the history to `start`, and that enters the replay in the store. ChartReplay gives this
 * component a key of pair and timeframe, so a change of either discards a start that is still
 * under way.
 */
import { CirclePlay, Hourglass } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { BringHistory } from '#chart-tools/replay/BringHistory';
import { PutAt } from '#charting/places';
import { replayPolicyQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { readReplayPosition } from '#core/replay/replayPosition';
import { type ReplayHistory, replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import { takeLostFocus } from '#ui/keepFocusNear';
import { useWantedHistory } from './useWantedHistory';

interface StartReplayProps {
  /** A replay has ended here and its buttons are gone, so the focus returns to this one. */
  readonly isAgain: boolean;
}

/** Starts a replay of the chart's pair and timeframe where the last one stopped. */
export function StartReplay({ isAgain }: StartReplayProps) {
  const t = useTranslate();
  const { slot, timeframe } = useChartScene();
  const wanted = useWantedHistory();
  const keepsPosition = useServiceQuery(replayPolicyQuery()).data?.features?.draft_save === true;
  const [isStarting, setIsStarting] = useState(false);
  const [isMissing, setIsMissing] = useState(false);
  // When BringHistory reports that the history is missing, the hourglass goes away, but the button
  // stays disabled until the history is delivered or the user cancels.
  const isLoading = isStarting && !isMissing;
  const button = useRef<HTMLButtonElement>(null);
  // Runs after the button is mounted, as its ref is empty before that.
  useEffect(() => {
    if (isAgain) takeLostFocus(button.current);
  }, [isAgain]);

  function start(history: ReplayHistory): void {
    const { symbol, tf } = wanted;
    // Read from the store at this moment, because the values of the last render may be old by the
    // time the history arrives. If a replay is active, this start ends without a message. Without
    // a remembered position, `enter` gets undefined and chooses the place itself.
    const { active, enter } = replayStore.getState();
    setIsStarting(false);
    // Another chart may have started a replay meanwhile.
    if (!active)
      enter(slot, symbol, history, keepsPosition ? readReplayPosition(symbol, tf, history.candles) : undefined);
  }
  return (
    <>
      <PutAt place="toolbar" order={80}>
        <IconButton
          ref={button}
          icon={isLoading ? Hourglass : CirclePlay}
          label={t(isLoading ? 'chartCard.replayMemuat' : 'chartCard.replayMulai')}
          disabled={isStarting}
          onClick={() => {
            // A cancelled attempt can leave this true, and the next one would then show no
            // hourglass.
            setIsMissing(false);
            setIsStarting(true);
          }}
        />
      </PutAt>
      {isStarting && (
        <BringHistory
          wanted={wanted}
          timeframe={timeframe}
          onMissing={() => setIsMissing(true)}
          onDone={start}
          onCancel={() => setIsStarting(false)}
        />
      )}
    </>
  );
}
