import type { CDPSession, Page } from '@playwright/test';

/** Milliseconds that the page has spent so far on script, styles and layout. */
async function workDone(browser: CDPSession): Promise<number> {
  const { metrics } = await browser.send('Performance.getMetrics');
  const seconds = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? Number.NaN;
  return 1000 * (seconds('ScriptDuration') + seconds('LayoutDuration') + seconds('RecalcStyleDuration'));
}

/** Milliseconds that one key costs, without the work that the page does anyway in the same time. */
export async function costOfKey(page: Page, browser: CDPSession, key: string): Promise<number> {
  const begin = await workDone(browser);
  await page.waitForTimeout(120);
  const before = await workDone(browser);
  await page.keyboard.press(key);
  await page.waitForTimeout(120);
  return (await workDone(browser)) - before - (before - begin);
}

/** Opens a session that measures processor time instead of elapsed time: other programs may keep the machine busy. */
export async function measured(page: Page): Promise<CDPSession> {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable', { timeDomain: 'threadTicks' });
  return browser;
}
