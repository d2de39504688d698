import type { Page } from '@playwright/test';
import { measured } from './costOfKey';

/** Tells how long the page has been at work so far, in ms. */
export async function workClock(page: Page): Promise<() => Promise<number>> {
  const browser = await measured(page);
  return async () => {
    const { metrics } = await browser.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
}
