/*
 * Measures how fast a replay of 40,000 bars steps and jumps. A bare chart first takes 60 new bars
 * as the yardstick for a step. Then our chart enters the replay through `replayStore`, makes 60
 * steps and goes through the jumps. The store lives outside the chart, so the replay has to be
 * left as well as the chart closed.
 */
import { tradeAlongReplay } from '#chart-tools/practice/tradeAlongReplay';
import { showReplay } from '#chart-tools/replay/showReplay';
import { replayStore } from '#core/stores/replayStore';
import { sampleBars } from '#workbench/charting/sampleBars';
import { bareChart } from './bareChart';
import { nextFrame, part } from './frames';
import { SIX_INDICATORS } from './fullChart';
import type { Load } from './Load';
import { ownChart } from './ownChart';
import { newStage } from './stage';
import { type Work, workOf } from './workOf';

const CANDLES = sampleBars(40_000);
const START = 30_000;
const WINDOW = 1000;
const STEPS = 60;
/** Bars to jump to: near and far, and from end to end. */
const JUMPS = [0, 39_999, 1, 20_000, 20_200, 5000, 39_000, 100, 39_999, 30_000];

async function workOfEach<Item>(items: readonly Item[], act: (item: Item) => void): Promise<readonly Work[]> {
  // Twenty frames let earlier work settle, so that the first item isn't charged for building the
  // chart.
  for (let frame = 0; frame < 20; frame++) await nextFrame();
  const works: Work[] = [];
  // One after another, since work that overlaps couldn't be told apart.
  for (const item of items) works.push(await workOf(() => act(item)));
  return works;
}

const usualScript = (works: readonly Work[]) =>
  part(
    works.map(({ script }) => script),
    0.5,
  );
/**
 * Takes the worst and not the median, because a single slow step is already visible as a jerk.
 */
const most = (works: readonly Work[]) => Math.max(...works.map(({ all }) => all));

/** Median script time of a new bar on a bare chart, which starts with the thousand bars before the replay's start. */
async function stepBareKit(): Promise<number> {
  const stage = newStage();
  // The chart starts with bars 29,000 to 29,999 and then receives 30,000 to 30,059.
  const { chart, put } = bareChart(stage, CANDLES.slice(START - WINDOW, START), SIX_INDICATORS);
  const steps = await workOfEach(CANDLES.slice(START, START + STEPS), put);
  chart.remove();
  stage.remove();
  return usualScript(steps);
}

const load: Load = {
  async measure() {
    const kitStep = await stepBareKit();
    const stage = newStage();
    const { host } = ownChart(stage, CANDLES.slice(-WINDOW), SIX_INDICATORS);
    const { enter, step, setCursor, exit } = replayStore.getState();
    // The cursor starts at bar 29,999, the last one that the bare chart started with, so both
    // sides go on from the same place.
    enter('utama', 'BTCUSDT', { tf: '60', exchange: 'bybit', candles: CANDLES }, START - 1);
    const stop = showReplay(host, 150);
    tradeAlongReplay();
    // The items are all undefined, only their number matters.
    const steps = await workOfEach(Array.from({ length: STEPS }), () => step(1));
    const jumps = await workOfEach(JUMPS, setCursor);
    // Leaves the replay while the chart still exists, then stops what shows it, and closes the
    // host last.
    exit();
    stop();
    host.close();
    stage.remove();
    return { kitStep, step: usualScript(steps), slowest: most(steps), jump: most(jumps) };
  },
  // The step is judged against the bare chart, so 4 ms there allow 5 ms here. The two slowest
  // values have fixed limits, whatever the bare chart needs.
  judge: ({ kitStep = 0, step = 0, slowest = 0, jump = 0 }) => [
    {
      name: 'script of a step in a replay of 40,000 bars with 6 indicators, next frame included',
      value: `${step.toFixed(1)} ms, the bare kit with a window of 1,000 bars ${kitStep.toFixed(1)} ms`,
      goal: 'at most 1.25 times',
      isReached: step <= kitStep * 1.25,
    },
    {
      name: 'all work of the slowest of these steps, of which the highest speed has one in 187 ms',
      value: `${slowest.toFixed(1)} ms`,
      goal: 'at most 33 ms',
      isReached: slowest <= 33,
    },
    {
      name: 'the same of the slowest jump to another bar',
      value: `${jump.toFixed(1)} ms`,
      goal: 'at most 100 ms',
      isReached: jump <= 100,
    },
  ],
};

export default load;
