import type { Locator, Page } from '@playwright/test';
import { median } from '#bench/median';
import { workClock } from '#bench/workClock';

const GOAL_MS = 33;
/** As fast as a wheel or a finger scrolls. */
const STEP_PX = 60;
/** The cheapest pass counts for each step, which leaves out occasional work such as polls. */
const PASSES = 3;
/** The beginning of a list of thousands tells as much as all of it. */
const MOST_STEPS = 300;

/** Scrolls a box from top to end and prints the cost of a step: processor time of the page's main thread. */
export async function scrollThrough(page: Page, box: Locator, what: string): Promise<void> {
  const work = await workClock(page);
  const steps: number[] = [];
  for (let pass = 0; pass < PASSES; pass += 1) {
    await box.evaluate((scroller) => scroller.scrollTo(0, 0));
    for (let step = 0, isAtEnd = false; !isAtEnd && step < MOST_STEPS; step += 1) {
      const before = await work();
      isAtEnd = await box.evaluate(async (scroller, px) => {
        scroller.scrollTop += px;
        await new Promise(requestAnimationFrame);
        await new Promise(requestAnimationFrame);
        return scroller.scrollTop + scroller.clientHeight >= scroller.scrollHeight - 1;
      }, STEP_PX);
      steps[step] = Math.min(steps[step] ?? Number.POSITIVE_INFINITY, (await work()) - before);
    }
  }
  console.log(
    `scrolling ${what} by ${STEP_PX} px at a time: the longest frame takes ${Math.max(...steps).toFixed(1)} ms, ` +
      `the usual one ${median(steps).toFixed(1)} ms (goal: ${GOAL_MS} ms)`,
  );
}
