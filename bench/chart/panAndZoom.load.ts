/*
 * Moves a bare `lightweight-charts` chart and our full chart through the same ranges, and compares
 * script time and smoothness. `panAndZoom` knows neither chart, only a function that shows a
 * range. It reads the frames that `watchFrames` records, so that must be running before. The bare
 * chart gets the same bars and indicators, but no zones or sessions, and is gone before ours is
 * built.
 */
import { bareChart } from './bareChart';
import { nextFrame, part, takeFrames } from './frames';
import { BARS, fullChart, SIX_INDICATORS } from './fullChart';
import type { Load } from './Load';
import { newStage } from './stage';

type ShowRange = (range: { readonly from: number; readonly to: number }) => void;

/**
 * Frames of each half: 90 for panning, then 90 for zooming.
 */
const FRAMES = 90;

/** Pans by two bars a frame, then zooms from 160 bars to 1,960 and back. */
async function panAndZoom(show: ShowRange) {
  const end = BARS.length;
  show({ from: end - 160, to: end });
  for (let frame = 0; frame < 20; frame++) await nextFrame();
  // Throws away the frames in which the new chart settled, so that they don't count.
  takeFrames();
  await new Promise<void>((done) => {
    let frame = 0;
    const step = () => {
      frame++;
      // Panning stops at 180 bars, and the zoom then keeps that right edge.
      const pan = Math.min(frame, FRAMES) * 2;
      // Rises and falls in a straight line: frame 91 adds 40 bars, frame 135 the full 1,800 and
      // frame 180 none again. With the 160 bars of the start, the widest range is 1,960.
      const zoom = frame <= FRAMES ? 0 : 1800 * (1 - Math.abs(1 - (2 * (frame - FRAMES)) / FRAMES));
      show({ from: end - 160 - pan - zoom, to: end - pan });
      if (frame < 2 * FRAMES) requestAnimationFrame(step);
      else done();
    };
    requestAnimationFrame(step);
  });
  const frames = takeFrames();
  // `slice(1)` shifts the index by one, so `frames[frame]` is the frame before the current one.
  // Starts at 0, 16 and 33 ms give gaps of 16 and 17.
  const gaps = frames.slice(1).map(({ at }, frame) => at - (frames[frame]?.at ?? at));
  const scripts = frames.map(({ script }) => script);
  // The median shows the usual frame, the 95 % values show stutter that a median would hide.
  return { script: part(scripts, 0.5), slowScript: part(scripts, 0.95), gap: part(gaps, 0.95) };
}

const load: Load = {
  async measure() {
    const bareStage = newStage();
    const bare = bareChart(bareStage, BARS, SIX_INDICATORS);
    const ofKit = await panAndZoom((range) => bare.chart.timeScale().setVisibleLogicalRange(range));
    bare.chart.remove();
    bareStage.remove();

    const ownStage = newStage();
    const { host } = fullChart(ownStage);
    const own = await panAndZoom((range) => host.view.show(range));
    host.close();
    ownStage.remove();
    return {
      own: own.script,
      ownSlow: own.slowScript,
      ownGap: own.gap,
      kit: ofKit.script,
      kitSlow: ofKit.slowScript,
      kitGap: ofKit.gap,
    };
  },
  judge({ own = 0, ownSlow = 0, ownGap = 0, kit = 0, kitSlow = 0, kitGap = 0 }) {
    const times = (one: number, other: number) => `${one.toFixed(1)} ms, the bare kit ${other.toFixed(1)} ms`;
    return [
      {
        name: 'script per frame with 10,000 bars, 6 indicators, 50 zones and 3 sessions, panning and zooming',
        value: times(own, kit),
        goal: 'at most 3 ms more',
        isReached: own <= kit + 3,
      },
      {
        name: 'the slowest of 20 frames',
        value: times(ownSlow, kitSlow),
        goal: 'at most 3 ms more',
        isReached: ownSlow <= kitSlow + 3,
      },
      {
        name: '95 of 100 frames follow the one before within',
        value: times(ownGap, kitGap),
        goal: 'at most 20 ms',
        isReached: ownGap <= 20,
      },
    ];
  },
};

export default load;
