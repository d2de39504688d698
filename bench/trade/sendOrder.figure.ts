/*
 * Measures how long the page takes to start sending a market order after the user confirms it. One
 * test prepares the order panel once, then places the same order in every round and prints the
 * median and the worst time. Both ends of the interval come from the page's own performance
 * timeline, which keeps the delays of the test runner out.
 */
import type { Page } from '@playwright/test';
import { median } from '#bench/median';
import { expect, signIn, test } from '#tests/fixtures';

const ROUNDS = 9;
const GOAL_MS = 50;

/** Milliseconds from the confirming click until the browser begins to send the order. */
async function sendOrder(page: Page): Promise<number> {
  const panel = page.getByRole('region', { name: 'Order panel' });
  await panel.getByRole('button', { name: /^Market Long/ }).click();
  // Old entries must go, because the lookups below take the first match and would find an earlier
  // round. The listener is added after the click that opens the dialog, so the one click it
  // catches is the confirming one.
  await page.evaluate(() => {
    performance.clearMarks();
    performance.clearResourceTimings();
    document.addEventListener('click', ({ timeStamp }) => performance.mark('clicked', { startTime: timeStamp }), {
      capture: true,
      once: true,
    });
  });
  // Waiting starts before the click, so that a quick answer is not missed.
  const answered = page.waitForResponse(/\/trade\/place$/);
  await page
    .getByRole('dialog', { name: /^Place Long/ })
    .getByRole('button', { name: /^Send order/ })
    .click();
  await answered;
  // The browser may add the timing entry only after the response has been reported, hence a second
  // wait. This function runs inside the page and cannot use variables of the test.
  const isMeasured = () => performance.getEntriesByType('resource').some(({ name }) => name.endsWith('/trade/place'));
  await page.waitForFunction(isMeasured);
  return page.evaluate(() => {
    const order = performance.getEntriesByType('resource').find(({ name }) => name.endsWith('/trade/place'));
    return (order?.startTime ?? Number.NaN) - (performance.getEntriesByName('clicked')[0]?.startTime ?? Number.NaN);
  });
}

test('a market order', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade&pair=SOLUSDT');
  const panel = page.getByRole('region', { name: 'Order panel' });
  await panel.getByRole('textbox', { name: 'Quantity' }).fill('0.5', { timeout: 20_000 });
  await panel.getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await expect(panel.getByRole('button', { name: /^Market Long/ })).toBeEnabled();
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    times.push(await sendOrder(page));
    await page.waitForTimeout(1500);
  }
  console.log(
    `a market order leaves ${median(times).toFixed(1)} ms after the confirming click, ` +
      `${Math.max(...times).toFixed(1)} ms at most (goal ${GOAL_MS} ms)`,
  );
});
