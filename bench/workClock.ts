import type { Page } from '@playwright/test';
import { measured } from './costOfKey';

/** Returns a function that tells how many milliseconds the page has worked so far. */
export async function workClock(page: Page): Promise<() => Promise<number>> {
  const browser = await measured(page);
  return async () => {
    const { metrics } = await browser.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
}
