/*
 * Compares adding one bar to a full chart with recalculating every indicator and setting all
 * points again. `refreshAll` runs first and removes its chart, then our chart takes 15 new bars
 * one at a time. Both sides are reduced to a median before `judge` compares them.
 */
import { readBars } from '#engines/indicators/BarColumns';
import { workOut } from '#engines/indicators/Formula';
import { defaultEntries } from '#engines/indicators/indicatorConfig';
import { INDICATORS } from '#engines/indicators/indicators';
import { sampleBars } from '#workbench/charting/sampleBars';
import { bareChart } from './bareChart';
import { nextFrame, part, timeWithFrame } from './frames';
import type { Load } from './Load';
import { ownChart } from './ownChart';
import { newStage } from './stage';

const BARS = sampleBars(10_000);
const NEW_BARS = 15;
/**
 * Indicators without a formula have a `profile` instead, which yields no lines for the bare chart.
 * `refreshAll` still calculates them.
 */
const LINES = INDICATORS.filter((indicator) => 'formula' in indicator);

function timeOf(work: () => void): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** Milliseconds to recalculate all indicators and set all their points with `lightweight-charts` alone. */
async function refreshAll(): Promise<number> {
  const stage = newStage();
  const { chart, lines } = bareChart(stage, BARS, LINES);
  await nextFrame();
  const times: number[] = [];
  for (let time = 0; time < 3; time++) {
    // Only the synchronous work is timed here, and the frame that follows is left out. The time of
    // our new bar does include its frame, which makes the goal harder for us.
    times.push(
      timeOf(() => {
        // Reading the bars into columns is part of a full recalculation, so it happens inside the
        // timed work.
        const bars = readBars(BARS);
        for (const indicator of INDICATORS) {
          for (const { settings } of defaultEntries(indicator)) {
            if ('formula' in indicator) workOut(indicator.formula(settings, 3600), bars);
            else indicator.profile(bars, settings);
          }
        }
        for (const { series, points } of lines) series.setData(points);
      }),
    );
    await nextFrame();
  }
  chart.remove();
  stage.remove();
  return part(times, 0.5);
}

const load: Load = {
  async measure() {
    const all = await refreshAll();
    const stage = newStage();
    const { host, source } = ownChart(stage, BARS, INDICATORS);
    for (let frame = 0; frame < 20; frame++) await nextFrame();
    const times: number[] = [];
    let last = BARS.at(-1);
    for (let bar = 0; bar < NEW_BARS && last; bar++) {
      // Each bar follows an hour after the last, and its close moves by at most 0.2 %: not at all
      // for bar 0, as sin(0) is 0, and by about 0.17 % for bar 1.
      last = { ...last, time: Number(last.time) + 3600, close: last.close * (1 + Math.sin(bar) / 500) };
      // TypeScript doesn't keep the check for undefined on a reassigned variable inside a
      // callback, so the callback gets a constant.
      const newest = last;
      times.push(await timeWithFrame(() => source.put(newest)));
    }
    host.close();
    stage.remove();
    return { all, newBar: part(times, 0.5) };
  },
  judge: ({ all = 0, newBar = 0 }) => [
    {
      name: 'a new bar with all 14 indicators, next frame included; working all out and setting all their points',
      value: `${newBar.toFixed(1)} ms; ${all.toFixed(1)} ms`,
      goal: 'at most a tenth',
      isReached: newBar <= all / 10,
    },
  ],
};

export default load;
