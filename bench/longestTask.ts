import type { Page } from '@playwright/test';
import { noted } from './noted';

/** For how long the page is deaf at most while something happens, and in the moment after it. */
export async function longestTask(page: Page, happen: () => Promise<void>): Promise<number> {
  const events = await noted(page, async () => {
    await happen();
    await page.waitForTimeout(300);
  });
  const scripted = new Set(events.filter(({ name }) => name === 'FunctionCall').map(({ tid }) => tid));
  const tasks = events.filter(({ name, tid }) => name === 'RunTask' && scripted.has(tid));
  return Math.max(...tasks.map(({ tdur = 0 }) => tdur)) / 1000;
}
