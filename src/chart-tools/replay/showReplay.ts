import type { Stop } from '#base/Stop';
import type { ChartHost } from '#charting/ChartHost';
import { lastSeenBar, type ReplayHistory, replayStore } from '#core/stores/replayStore';
import { replayRange } from './replayRange';

/**
 * Gives a chart to the replay until it is stopped. The chart shows the replay's own bars up to the cursor, or the
 * `followed` ones up to the same time.
 */
export function showReplay(host: Pick<ChartHost, 'bars' | 'view'>, width: number, followed?: ReplayHistory): Stop {
  const source = host.bars.open(followed ? 'following' : 'replay');
  let shown: ReplayHistory | null = null;
  let count = 0;

  function show(): void {
    const { active, history: own, cursor, cursorTime } = replayStore.getState();
    const history = followed ?? own;
    if (!active || !history || cursorTime === null) return;
    const next = followed ? lastSeenBar(replayStore.getState(), followed.candles) + 1 : cursor + 1;
    if (history === shown && next === count) return;
    const range = host.view.range();
    // A chart without bars has no zoom to keep.
    const former = range && count > 0 ? { range, count } : undefined;
    source.show(history.candles, next);
    // The chart keeps the newest bar visible by itself if it was. After a jump back there may be no bar in the view.
    if (next > 0 && (!former || history !== shown || former.range.from > next - 1)) {
      host.view.show(replayRange(next, width, former));
    }
    shown = history;
    count = next;
  }
  show();
  const stop = replayStore.subscribe((now, before) => {
    show();
    const range = host.view.range();
    if (followed || !now.looked || now.looked === before.looked || !range) return;
    const half = (range.to - range.from) / 2;
    host.view.show({ from: now.looked.bar - half, to: now.looked.bar + half });
  });
  return () => {
    stop();
    source.close();
  };
}
