import type { Page } from '@playwright/test';

/** What the browser notes, in microseconds. `tdur` is by the processor's clock. */
export interface Noted {
  readonly name: string;
  readonly ts: number;
  readonly tid: number;
  readonly dur?: number;
  readonly tdur?: number;
}

/** What the browser notes of a page while something happens. */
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
