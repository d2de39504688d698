import type { Page } from '@playwright/test';
import { measured } from './costOfKey';

/** Returns a function that returns the processor time of the page so far, in ms. */
export async function workClock(page: Page): Promise<() => Promise<number>> {
  const browser = await measured(page);
  return async () => {
    const { metrics } = await browser.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN) * 1000;
  };
}
