import type { Browser, Locator, Page } from '@playwright/test';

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

/** What the browser notes while something happens, and in the moment after it. */
async function noted(browser: Browser, page: Page, happen: () => Promise<void>): Promise<readonly Noted[]> {
  await browser.startTracing(page, {
    categories: ['devtools.timeline', 'disabled-by-default-devtools.timeline'],
  });
  await happen();
  await page.waitForTimeout(300);
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString());
  return traceEvents.sort((a: Noted, b: Noted) => a.ts - b.ts);
}

/** Presses what opens a part of the page, and tells how long the page has worked until that was painted. */
export const workToPaint = async (browser: Browser, page: Page, control: Locator, part: string): Promise<number> =>
  workUntilPainted(
    await noted(browser, page, async () => {
      await control.click({ delay: 80 });
      await page.locator(part).first().waitFor();
    }),
  );

/** For how long the page is deaf at most while something happens. */
export async function longestTask(browser: Browser, page: Page, happen: () => Promise<void>): Promise<number> {
  const events = await noted(browser, page, happen);
  const scripted = new Set(events.filter(({ name }) => name === 'FunctionCall').map(({ tid }) => tid));
  const tasks = events.filter(({ name, tid }) => name === 'RunTask' && scripted.has(tid));
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000;
}
