import type { Page } from '@playwright/test';
import { noted } from './noted';

/** Longest time in ms during which the page can't react while `happen` runs, and shortly afterwards. */
export async function longestTask(page: Page, happen: () => Promise<void>): Promise<number> {
  const events = await noted(page, async () => {
    await happen();
    await page.waitForTimeout(300);
  });
  const scripted = new Set(events.filter(({ name }) => name === 'FunctionCall').map(({ tid }) => tid));
  const tasks = events.filter(({ name, tid }) => name === 'RunTask' && scripted.has(tid));
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000;
}
