import type { CDPSession, Page } from '@playwright/test';
import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';

const GOAL_MS = 16;
/** Than the one that measures. */
const TIMES_SLOWER = 4;

/** What the page has spent so far on script, styles and layout, in ms. */
async function workDone(browser: CDPSession): Promise<number> {
  const { metrics } = await browser.send('Performance.getMetrics');
  const seconds = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? Number.NaN;
  return 1000 * (seconds('ScriptDuration') + seconds('LayoutDuration') + seconds('RecalcStyleDuration'));
}

/** The time of one key, without what the page does anyway in as long a time. */
async function costOfKey(page: Page, browser: CDPSession, key: string): Promise<number> {
  const begin = await workDone(browser);
  await page.waitForTimeout(120);
  const before = await workDone(browser);
  await page.keyboard.press(key);
  await page.waitForTimeout(120);
  return (await workDone(browser)) - before - (before - begin);
}

const FIELDS = [
  { mode: '/trade', fields: { 'SL price': '150' } },
  { mode: '/signal', fields: { Entry: '155', 'Stop loss': '150' } },
  { mode: '/zona', fields: { 'Upper bound': '155', 'Lower bound': '150' } },
] as const;

for (const { mode, fields } of FIELDS) {
  test(`a keystroke in ${mode}`, async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/?tab=Trade&pair=SOLUSDT');
    await page.getByRole('tab', { name: mode }).click();
    const panel = page.getByRole('region', { name: 'Order panel' });
    for (const [name, text] of Object.entries(fields)) {
      await panel.getByLabel(name, { exact: true }).fill(text, { timeout: 10_000 });
    }
    await page.waitForTimeout(2000);
    const browser = await page.context().newCDPSession(page);
    // The processor's time, not the clock's: others may be at work on this machine.
    await browser.send('Performance.enable', { timeDomain: 'threadTicks' });
    await page.keyboard.press('End');
    const times: number[] = [];
    for (const key of [...'.123456789', ...Array.from({ length: 10 }, () => 'Backspace')]) {
      times.push(await costOfKey(page, browser, key));
    }
    const cost = (median(times) * TIMES_SLOWER).toFixed(1);
    console.log(`a keystroke in ${mode}, on a processor ${TIMES_SLOWER} times slower: ${cost} ms (goal ${GOAL_MS} ms)`);
  });
}
