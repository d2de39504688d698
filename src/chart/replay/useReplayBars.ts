import { useEffect, useEffectEvent } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { useFirstView } from '#chart/data/useFirstView';
import { initialVisibleRange } from '#chart/data/zoomWidth';
import { showReplay } from '#chart-tools/replay/showReplay';
import type { ReplayHistory } from '#core/stores/replayStore';

/** Gives the chart to the replay, or to bars that follow it; null leaves it live. Live bars begin at the newest again. */
export function useReplayBars(followed?: ReplayHistory | null): void {
  const { host } = useChartScene();
  const firstView = useFirstView();
  const width = useEffectEvent(() => firstView.bars);
  const showLive = useEffectEvent(() => host.view.show(initialVisibleRange(host.bars.list.length, null, firstView)));
  useEffect(() => {
    if (followed === null) return;
    const stop = showReplay(host, width(), followed);
    return () => {
      stop();
      showLive();
    };
  }, [host, followed]);
}
