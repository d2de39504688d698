/*
 * Compares the work per frame of zooming a full chart without marks and with 40 of them. Each run
 * builds a chart of its own and removes it before the next starts, so neither burdens the other.
 */
import { nextFrame } from './frames';
import { BARS, fullChart } from './fullChart';
import type { Load } from './Load';
import { newStage } from './stage';
import { workOf } from './workOf';

const FRAMES = 120;

/** Processor time of a frame while the chart zooms from 160 bars to 760. */
async function zoom(marks: number) {
  const stage = newStage();
  const { host } = fullChart(stage);
  const end = BARS.length;
  // Every fourth of the last 160 bars gives 40 candidates, so `marks` can't usefully exceed 40.
  // They stay in view, because zooming moves only the left edge.
  host.marks().show(
    BARS.slice(-160)
      .filter((_, bar) => bar % 4 === 0)
      .slice(0, marks)
      .map(({ time }, mark) => ({ time, isAbove: mark % 2 > 0, shape: 'arrow', color: 'green', text: `Buy ${mark}` })),
  );
  // Frame 1 shows 165 bars and frame 120 shows 160 + 600 = 760.
  const show = (frame: number) => host.view.show({ from: end - 160 - frame * 5, to: end });
  show(0);
  for (let frame = 0; frame < 20; frame++) await nextFrame();
  let sum = 0;
  for (let frame = 1; frame <= FRAMES; frame++) sum += (await workOf(() => show(frame))).all;
  host.close();
  stage.remove();
  return sum / FRAMES;
}

const load: Load = {
  measure: async () => ({ none: await zoom(0), marked: await zoom(40) }),
  judge: ({ none = 0, marked = 0 }) => [
    {
      name: 'processor time of a frame while zooming with 40 marks',
      value: `${marked.toFixed(2)} ms, without marks ${none.toFixed(2)} ms`,
      goal: 'at most a tenth more',
      isReached: marked <= none * 1.1,
    },
  ],
};

export default load;
