import type { CDPSession, Page } from '@playwright/test';

/** What the page has spent so far on script, styles and layout, in ms. */
async function workDone(browser: CDPSession): Promise<number> {
  const { metrics } = await browser.send('Performance.getMetrics');
  const seconds = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? Number.NaN;
  return 1000 * (seconds('ScriptDuration') + seconds('LayoutDuration') + seconds('RecalcStyleDuration'));
}

/** The time of one key, without what the page does anyway in as long a time. */
export async function costOfKey(page: Page, browser: CDPSession, key: string): Promise<number> {
  const begin = await workDone(browser);
  await page.waitForTimeout(120);
  const before = await workDone(browser);
  await page.keyboard.press(key);
  await page.waitForTimeout(120);
  return (await workDone(browser)) - before - (before - begin);
}

/** The processor's time, not the clock's: others may be at work on this machine. */
export async function measured(page: Page): Promise<CDPSession> {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Performance.enable', { timeDomain: 'threadTicks' });
  return browser;
}
