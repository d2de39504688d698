/*
 * Checks whether a chart holds on to memory when its market changes again and again. The first 20
 * changes come before the first reading, so that what is set up once doesn't count as growth. The
 * same 20 then run again, and only what they add is judged.
 */
import { sampleBars } from '#workbench/charting/sampleBars';
import { nextFrame } from './frames';
import { SIX_INDICATORS } from './fullChart';
import type { Load } from './Load';
import { ownChart } from './ownChart';
import { newStage } from './stage';

declare global {
  // Chromium defines `gc` only when it is started with the flag that exposes it, and
  // `performance.memory` is not standard either.
  interface Window {
    readonly gc: () => void;
  }
  interface Performance {
    readonly memory: { readonly usedJSHeapSize: number };
  }
}

async function usedAfterCollection(): Promise<number> {
  for (let time = 0; time < 3; time++) {
    window.gc();
    // A frame between collections lets pending callbacks finish and drop what they still hold.
    await nextFrame();
  }
  return performance.memory.usedJSHeapSize / 1e6;
}

const load: Load = {
  async measure() {
    const { host } = ownChart(newStage(), sampleBars(1000), SIX_INDICATORS);
    async function changeMarkets(): Promise<void> {
      for (let market = 0; market < 20; market++) {
        const source = host.bars.open('live');
        // The length grows from 1,000 to 2,900 bars, so that no two changes in a row bring equal
        // data.
        source.show(sampleBars(1000 + market * 100, market % 2 ? 3600 : 900));
        for (let frame = 0; frame < 5; frame++) await nextFrame();
        source.close();
      }
    }
    await changeMarkets();
    const first = await usedAfterCollection();
    await changeMarkets();
    return { first, second: await usedAfterCollection() };
  },
  judge: ({ first = 0, second = 0 }) => [
    {
      name: 'memory after 20 changes of pair and timeframe, and after the same 20 again',
      value: `${first.toFixed(1)} and ${second.toFixed(1)} MB`,
      goal: 'at most 5 % more',
      isReached: second <= first * 1.05,
    },
  ],
};

export default load;
