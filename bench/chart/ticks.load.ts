/*
 * Measures how long one price update holds up a chart, once for the bare chart of the kit and once
 * for the full chart, and judges the full one against a frame of 16 ms. `measure` runs them one
 * after the other and takes the first off the page before it builds the second, so that they don't
 * share the processor. Both go through `timeTicks`, which knows a chart only by its stage and its
 * `put` function. The kit's figures appear beside the results in `judge`, but decide nothing.
 */
import { pause } from '#base/pause';
import type { Candle } from '#records/market';
import { bareChart } from './bareChart';
import { nextFrame, part, timeWithFrame } from './frames';
import { BARS, fullChart, SIX_INDICATORS } from './fullChart';
import type { Load } from './Load';
import { newStage } from './stage';

/**
 * The first text in `judge` repeats this number.
 */
const TICKS = 40;

/** Times ten ticks a second, every tenth of them a new bar, while the pointer rests on the chart. */
async function timeTicks(stage: HTMLElement, put: (bar: Candle) => void) {
  for (let frame = 0; frame < 20; frame++) await nextFrame();
  const over = { clientX: 600, clientY: 200, bubbles: true };
  stage.querySelector('table canvas')?.dispatchEvent(new MouseEvent('mousemove', over));
  const tasks: number[] = [];
  // Browsers report only tasks of 50 ms and more as long tasks. An empty list therefore means that
  // none took so long, which `judge` puts into words when `task` is 0.
  const observer = new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration)));
  observer.observe({ type: 'longtask' });
  const times: number[] = [];
  let last = BARS.at(-1);
  for (let tick = 1; tick <= TICKS && last; tick++) {
    await pause(100);
    const { time, close } = last;
    const price = close * (1 + Math.sin(tick) / 2000);
    // Ticks 10, 20, 30 and 40 open a new bar one hour later at the last close. The others change
    // the last bar and widen its range where needed.
    last =
      tick % 10
        ? { ...last, close: price, high: Math.max(last.high, price), low: Math.min(last.low, price) }
        : { time: Number(time) + 3600, open: close, high: close, low: close, close, volume: 1 };
    // `last` is reassigned and may be undefined by its type, so the callback gets a constant.
    const bar = last;
    times.push(await timeWithFrame(() => put(bar)));
  }
  observer.disconnect();
  return { tick: part(times, 0.5), slowTick: Math.max(...times), task: Math.max(0, ...tasks) };
}

const load: Load = {
  async measure() {
    const bareStage = newStage();
    const bare = bareChart(bareStage, BARS, SIX_INDICATORS);
    // Shows 160 bars and leaves ten empty places on the right, enough for the four bars that the
    // ticks add.
    bare.chart.timeScale().setVisibleLogicalRange({ from: BARS.length - 160, to: BARS.length + 10 });
    const ofKit = await timeTicks(bareStage, bare.put);
    bare.chart.remove();
    bareStage.remove();

    const stage = newStage();
    const { host, source } = fullChart(stage);
    host.view.show({ from: BARS.length - 160, to: BARS.length + 10 });
    const own = await timeTicks(stage, source.put);
    host.close();
    stage.remove();
    return { ...own, kitTick: ofKit.tick, kitSlowTick: ofKit.slowTick };
  },
  judge: ({ tick = 0, slowTick = 0, task = 0, kitTick = 0, kitSlowTick = 0 }) => [
    {
      name: 'handling a tick, next frame included; the slowest of 40',
      value: `${slowTick.toFixed(1)} ms, the bare kit ${kitSlowTick.toFixed(1)} ms`,
      goal: 'at most 16 ms',
      isReached: slowTick <= 16,
    },
    {
      name: 'the same, usually',
      value: `${tick.toFixed(1)} ms, the bare kit ${kitTick.toFixed(1)} ms`,
      goal: 'at most 16 ms',
      isReached: tick <= 16,
    },
    {
      name: 'the longest task meanwhile',
      value: task > 0 ? `${task.toFixed(0)} ms` : 'less than 50 ms',
      goal: 'at most 50 ms',
      isReached: task <= 50,
    },
  ],
};

export default load;
