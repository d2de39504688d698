import { useEffect, useEffectEvent } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { useFirstView } from '#chart/data/useFirstView';
import { initialVisibleRange } from '#chart/data/zoomWidth';
import { showReplay } from '#chart-tools/replay/showReplay';
import type { ReplayHistory } from '#core/stores/replayStore';

/**
 * Shows the bars of the replay, or `followed` at the same time. Null leaves the chart live. When the replay ends or the
 * component goes, the chart shows the newest live bars.
 */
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
