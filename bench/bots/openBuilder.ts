import type { Browser, Page } from '@playwright/test';
import { median } from '#bench/median';
import { signIn } from '#tests/fixtures';

const GOAL_MS = 150;
/** Than the one that measures. */
const TIMES_SLOWER = 4;
const ROUNDS = 7;

/** What the browser notes, in microseconds. `tdur` is by the processor's clock. */
interface Noted {
  readonly name: string;
  readonly ts: number;
  readonly tid: number;
  readonly tdur?: number;
  readonly args?: { readonly data?: { readonly type?: string } };
}

/** How long the page has worked from the click to the end of the next painting. */
function workUntilPainted(events: readonly Noted[]): number {
  const click = events.find(({ name, args }) => name === 'EventDispatch' && args?.data?.type === 'click');
  if (!click) throw new Error('nothing was clicked');
  const own = events.filter(({ tid }) => tid === click.tid);
  const painted = own.find(({ name, ts }) => name === 'Paint' && ts > click.ts);
  const tasks = own.filter(
    ({ name, ts, tdur = 0 }) => name === 'RunTask' && ts + tdur > click.ts && ts < (painted?.ts ?? 0),
  );
  return tasks.reduce((sum, { tdur = 0 }) => sum + tdur, 0) / 1000;
}

/** Opens a bot's builder from its list, with the button of this name, and tells how long that takes. */
export async function timeOpening(browser: Browser, page: Page, list: string, button: string): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  const times: number[] = [];
  // The first round brings the code into the browser's cache.
  for (let round = 0; round <= ROUNDS; round++) {
    await page.goto(`/?tab=Bots&bview=${list}`);
    await page.waitForTimeout(2500);
    await browser.startTracing(page, {
      categories: ['devtools.timeline', 'disabled-by-default-devtools.timeline'],
    });
    await page.getByRole('button', { name: button }).click({ delay: 80 });
    await page.locator('.builder .slider').first().waitFor();
    await page.waitForTimeout(300);
    const { traceEvents } = JSON.parse((await browser.stopTracing()).toString());
    if (round > 0) times.push(workUntilPainted(traceEvents.sort((a: Noted, b: Noted) => a.ts - b.ts)));
  }
  console.log(
    `“${button}” on a processor ${TIMES_SLOWER} times slower, from the click until painted: ` +
      `${(median(times) * TIMES_SLOWER).toFixed(0)} ms (goal ${GOAL_MS} ms)`,
  );
}
