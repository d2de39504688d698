import type { Page } from '@playwright/test';

/** Event in a trace of the browser. Times are in microseconds; `tdur` is processor time. */
export interface Noted {
  readonly name: string;
  readonly ts: number;
  readonly tid: number;
  readonly dur?: number;
  readonly tdur?: number;
}

/** Traces the page while `happen` runs. */
export async function noted(page: Page, happen: () => Promise<void>): Promise<readonly Noted[]> {
  const browser = page.context().browser();
  if (!browser) throw new Error('a page without a browser can be watched by nobody');
  await browser.startTracing(page, {
    categories: ['devtools.timeline', 'disabled-by-default-devtools.timeline', 'blink.user_timing'],
  });
  await happen();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString());
  return traceEvents;
}
