import { createPortal } from 'react-dom';
import { useChartScene } from '#chart/ChartScene';
import { ReplayPracticeBar } from '#chart-tools/practice/bar/ReplayPracticeBar';
import { PutAt } from '#charting/places';
import { overlayRoot } from '#ui/overlays/overlayRoot';
import { usePhoneWidth } from '#ui/usePhoneWidth';

/**
 * The practice bar under the chart. On screens with a practice panel it only floats over a chart in fullscreen, which
 * covers the panel.
 */
export function PracticeBar() {
  const { pair, isFullscreen, props } = useChartScene();
  const isPhone = usePhoneWidth();
  if (props.renderPracticePanel === false) {
    return isFullscreen && createPortal(<ReplayPracticeBar symbol={pair.sym} isFloating />, overlayRoot());
  }
  const bar = <ReplayPracticeBar symbol={pair.sym} />;
  // On phones the bar is fixed to the lower edge of the window, like the one for real orders. Inside the card it would
  // be fixed to the card.
  return isPhone && !isFullscreen ? createPortal(bar, overlayRoot()) : <PutAt place="below">{bar}</PutAt>;
}
