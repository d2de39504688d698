import type { Locator, Page } from '@playwright/test';
import { median } from '#bench/median';
import { workClock } from '#bench/workClock';

const GOAL_MS = 33;
/** As fast as a wheel or a finger scrolls. */
const STEP_PX = 60;
/** Of these the cheapest counts for each step: what else the page does at times, like asking for prices, is left out. */
const PASSES = 3;
/** Of a list of thousands the beginning tells as much as all of it. */
const MOST_STEPS = 300;

/**
 * Scrolls a box from top to end and prints what a step costs: the work of the page's main thread, without the time in
 * which other programs had its core.
 */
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
