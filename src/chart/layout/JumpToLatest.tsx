/*
 * Offers a button that returns to the newest bars once the view is far enough behind them. The
 * distance is measured again whenever the view moves or the bars change, and a running replay
 * hides the button.
 */
import { ChevronsRight } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { joinStops } from '#base/joinStops';
import { useChartScene } from '#chart/ChartScene';
import { useFirstView } from '#chart/data/useFirstView';
import { initialVisibleRange } from '#chart/data/zoomWidth';
import type { ChartHost } from '#charting/ChartHost';
import { replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';
import './jumpToLatest.css';

/** Whether more than one screen of newer bars lies to the right. */
function isFarBack({ bars, view }: ChartHost): boolean {
  const range = view.range();
  // With bars 100 to 200 in view and 350 as the last index, 150 bars lie ahead, which is more than
  // the 100 in view. With 300 as the last index it is exactly one screen, which isn't enough.
  return range !== null && bars.list.length - 1 - range.to > range.to - range.from;
}

export function JumpToLatest() {
  const t = useTranslate();
  const { host } = useChartScene();
  const firstView = useFirstView();
  const isReplaying = useStore(replayStore, ({ active }) => active);
  const [isAway, setIsAway] = useState(false);
  useEffect(() => {
    const look = () => setIsAway(isFarBack(host));
    // Measures once right away, as the view may already be far back when the button is mounted.
    look();
    return joinStops(host.view.onMove(look), host.bars.onChange(look));
  }, [host]);
  return (
    isAway &&
    !isReplaying && (
      <IconButton
        icon={ChevronsRight}
        label={t('chartCard.jumpToLatest')}
        className="jump-to-latest"
        onClick={() => host.view.show(initialVisibleRange(host.bars.list.length, null, firstView))}
      />
    )
  );
}
