import { createPortal } from 'react-dom';
import { useChartScene } from '#chart/ChartScene';
import { ReplayPaperBar } from '#chart-tools/practice/bar/ReplayPaperBar';
import { PutAt } from '#charting/places';
import { overlayRoot } from '#ui/overlays/overlayRoot';
import { usePhoneWidth } from '#ui/usePhoneWidth';

/** Under the chart. Where the screen has a practice panel of its own, only over a chart in fullscreen, which covers that. */
export function PracticeBar() {
  const { pair, isFullscreen, props } = useChartScene();
  const isPhone = usePhoneWidth();
  if (props.renderPaperPanel === false) {
    return isFullscreen && createPortal(<ReplayPaperBar symbol={pair.sym} mengapung />, overlayRoot());
  }
  const bar = <ReplayPaperBar symbol={pair.sym} />;
  // There it lies at the window's lower edge, like the bar for real orders, and the card would keep it inside.
  return isPhone && !isFullscreen ? createPortal(bar, overlayRoot()) : <PutAt place="below">{bar}</PutAt>;
}
