/*
 * Puts the parts around the candles at their places in the layout and decides which of them are
 * present. Each part reads what it needs from the chart's scene, so nothing is passed down here.
 */
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { useChartSettings } from '#chart/settings/chartSettings';
import { PutAt } from '#charting/places';
import { replayStore } from '#core/stores/replayStore';
import { AutoScaleButton } from './AutoScaleButton';
import { JumpToLatest } from './JumpToLatest';
import { Legend } from './Legend';
import { RatingBadge } from './RatingBadge';
import { ReferenceBanner } from './ReferenceBanner';
import { useWatermark } from './useWatermark';
import { ValueTooltip } from './ValueTooltip';

/** Legend, notices and buttons on the candles, and the screen's trade bar below them in fullscreen. */
export function ChartSurroundings() {
  const { slot, isFullscreen, props } = useChartScene();
  // The tooltip is mounted only if it is switched on and the cursor isn't the plain arrow, so
  // otherwise it doesn't listen to the pointer at all.
  const { hasTooltip, cursor } = useChartSettings(slot);
  // A running replay takes the trade bar away, even in fullscreen.
  const isReplaying = useStore(replayStore, ({ active }) => active);
  useWatermark();
  return (
    <>
      <PutAt place="strip" order={20}>
        <ReferenceBanner />
      </PutAt>
      <PutAt place="hint" order={10}>
        <Legend />
      </PutAt>
      <PutAt place="hint" order={20}>
        <RatingBadge />
      </PutAt>
      <PutAt place="stage">
        <AutoScaleButton />
        <JumpToLatest />
        {hasTooltip && cursor !== 'arrow' && <ValueTooltip />}
      </PutAt>
      {isFullscreen && !isReplaying && (
        <PutAt place="below" order={50}>
          {props.barNyataEl}
        </PutAt>
      )}
    </>
  );
}
