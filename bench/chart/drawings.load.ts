/*
 * Measures what drawings add to the chart's work per frame, and what dragging one of their handles
 * costs. One chart is panned and zoomed twice along the same path, first empty and then with
 * drawings of each tool, so that the difference comes from the drawings. After that a trend line
 * is pressed and moved through the same press handlers that the chart's selection uses. `measure`
 * returns raw figures of one round, and `judge` compares their medians with the goals.
 */
import { createDrawingDesk } from '#chart-tools/drawings/createDrawingDesk';
import { drawingList } from '#chart-tools/drawings/drawingList';
import { fibSettings } from '#chart-tools/drawings/fibSettings';
import { selectionPresses } from '#chart-tools/drawings/selectionPresses';
import { showDrawings } from '#chart-tools/drawings/showDrawings';
import type { ChartHost } from '#charting/ChartHost';
import { CHART_THEMES } from '#charting/ChartPalette';
import type { Drawing } from '#engines/drawings/Drawing';
import { DRAWING_TOOLS } from '#engines/drawings/drawingTools';
import { newDrawing } from '#engines/drawings/newDrawing';
import { newDrawingId } from '#engines/drawings/newDrawingId';
import { patternLabels } from '#engines/drawings/patternLabels';
import { placePoints } from '#engines/drawings/placePoints';
import { sampleBars } from '#workbench/charting/sampleBars';
import { nextFrame, part, takeFrames, timeWithFrame } from './frames';
import type { Load } from './Load';
import { ownChart } from './ownChart';
import { newStage } from './stage';

const BARS = sampleBars(10_000);
const OF_EACH_TOOL = 8;
const SYMBOL = 'BTCUSDT';
const FRAMES = 120;
const MOVES = 40;

/** Several drawings of each tool, spread over the last 200 bars. */
function drawingsOfEachTool(): readonly Drawing[] {
  return Array.from({ length: OF_EACH_TOOL }, (_, round) =>
    DRAWING_TOOLS.flatMap((tool, column) => {
      const { fields } = tool.shape;
      // A brush stroke gets 60 points. Tools with a free list of points get one per label of their
      // pattern, or 6 if it has none; the others get one per field.
      const count =
        tool.key === 'brush' ? 60 : fields === 'pts' ? patternLabels(tool.variant).length || 6 : fields.length;
      const points = Array.from({ length: count }, (_, point) => {
        // A negative index counts from the newest bar, and `at` cuts off fractions: column 2,
        // point 1, round 3 gives -200 + 14 + 4 + 3 = -179. Brush points lie 0.3 bars apart, so
        // neighbours often share a bar. The sum must stay below zero, or the index counts from the
        // oldest bar.
        const bar = BARS.at(-200 + column * 7 + point * (tool.key === 'brush' ? 0.3 : 4) + round);
        const { time = 0, close = 0 } = bar ?? {};
        // Rounds are shifted by 0.4% each, and odd points lie 0.6% higher, so drawings neither
        // coincide nor lie flat. A close of 100 in round 0 gives 98.4 for point 0 and 99.0 for
        // point 1.
        return { time, price: close * (1 + (round - 4) * 0.004 + (point % 2) * 0.006) };
      });
      const [first] = points;
      if (tool.key === 'text' && first)
        return { id: newDrawingId(), type: 'text' as const, text: 'Wait here', ...first };
      // If no drawing results, the empty array vanishes in `flatMap`; the count reported later is
      // therefore taken from the finished list.
      return newDrawing(tool, tool.complete ? points.slice(0, 2) : points) ?? [];
    }),
  ).flat();
}

/** Pans and zooms so little that all drawings stay in sight. */
async function panAndZoom(host: ChartHost) {
  const end = BARS.length;
  const show = (frame: number) => {
    const pan = 20 * Math.sin(frame / 10);
    const zoom = 60 * (1 - Math.cos(frame / 15));
    // Frame 0 shows 240 bars before the end and 20 beyond it. `zoom` is never negative, so the
    // range only widens from there: at frame 47 it is about 120 and `pan` about -20, which shows
    // from 380 before the end to 120 after it.
    host.view.show({ from: end - 240 - zoom + pan, to: end + 20 + zoom + pan });
  };
  // Still frames let the chart settle after whatever was set up before the call.
  for (let frame = 0; frame < 20; frame++) {
    show(0);
    await nextFrame();
  }
  // The result is dropped on purpose, to keep the settling frames out of the measured ones.
  takeFrames();
  for (let frame = 0; frame < FRAMES; frame++) {
    await new Promise<void>((done) => {
      requestAnimationFrame(() => {
        show(frame);
        done();
      });
    });
  }
  const frames = takeFrames();
  // After `slice(1)`, index `frame` points at the predecessor in the full list: frames at 0, 16
  // and 50 ms give gaps of 16 and 34.
  const gaps = frames.slice(1).map(({ at }, frame) => at - (frames[frame]?.at ?? at));
  return {
    script: part(
      frames.map(({ script }) => script),
      0.5,
    ),
    gap: part(gaps, 0.95),
  };
}

const load: Load = {
  async measure() {
    const stage = newStage();
    const { host } = ownChart(stage, BARS, []);
    // Has to run before any drawing is shown, as it is the baseline for `after`.
    const before = await panAndZoom(host);

    const drawings = drawingsOfEachTool();
    // The list is filled under the same symbol that the desk is told to show next.
    drawingList(SYMBOL).change(() => drawings);
    const desk = createDrawingDesk(() => host.space);
    desk.show(SYMBOL);
    const stop = showDrawings(host, desk, 'utama', CHART_THEMES.dark);
    const after = await panAndZoom(host);

    const presses = selectionPresses(host, desk, fibSettings('utama').getState);
    const line = drawings.find(({ type }) => type === 'trend');
    const { space } = host;
    // The line's first placed point is where the pointer presses, so the gesture takes hold of a
    // handle and not of empty chart.
    const [handle] = line && space ? placePoints(line, space) : [];
    if (!handle) throw new Error('there is no line to drag');
    const from = { x: handle.x, y: handle.y, pointer: 'mouse', shiftKey: false, clicks: 1 } as const;
    const drag = presses.press?.(from);
    const moves: number[] = [];
    for (let move = 0; move < MOVES; move++) {
      // The pointer moves one pixel right and down each time, always reckoned from the press, so
      // the last of the 40 moves is 39 pixels away.
      moves.push(await timeWithFrame(() => drag?.move?.({ ...from, x: from.x + move, y: from.y + move })));
    }
    drag?.end?.(from, 'undone');
    stop();
    host.close();
    stage.remove();
    return {
      before: before.script,
      after: after.script,
      gap: after.gap,
      move: part(moves, 0.5),
      count: drawings.length,
    };
  },
  // The first goal is relative, which keeps the chart's own cost out of it: 1.2 ms without
  // drawings allows up to 4.2 ms with them. The other two are absolute.
  judge: ({ before = 0, after = 0, gap = 0, move = 0, count = 0 }) => [
    {
      name: `script per frame with ${count} drawings over 10,000 bars, panning and zooming`,
      value: `${after.toFixed(1)} ms, without them ${before.toFixed(1)} ms`,
      goal: 'at most 3 ms more',
      isReached: after <= before + 3,
    },
    {
      name: '95 of 100 frames follow the one before within',
      value: `${gap.toFixed(1)} ms`,
      goal: 'at most 20 ms',
      isReached: gap <= 20,
    },
    {
      name: 'script per pointer move while a handle is dragged, next frame included',
      value: `${move.toFixed(1)} ms`,
      goal: 'at most 4 ms',
      isReached: move <= 4,
    },
  ],
};

export default load;
