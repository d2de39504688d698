import type { Page } from '@playwright/test';
import { CHART_TIMEFRAMES } from '#charting/chartTimeframes';
import { findChromium } from '#scripts/findChromium.mjs';
import { expect, signIn, test } from '#tests/fixtures';
import { memoryOf } from './memoryOf';

test.use({
  build: 'workbench',
  // Switches compiled code off: its memory grows with use, which would look like a leak.
  launchOptions: { executablePath: findChromium(), args: ['--js-flags=--jitless'] },
});

const GOAL_PERCENT = 5;

/** Changes timeframe or pair 20 times, with the buttons of the workbench page. */
async function changeMarkets(page: Page): Promise<void> {
  const bars = page.locator('dt', { hasText: 'bars' }).locator('+ dd');
  for (let change = 0; change < 20; change++) {
    const name = change % 10 === 9 ? ['ETHUSDT', 'BTCUSDT'][(change - 9) / 10] : CHART_TIMEFRAMES[change % 10];
    await page.getByRole('button', { name, exact: true }).click();
    await expect(bars).not.toHaveText('0');
    // Wait until all layers have painted.
    await page.waitForTimeout(300);
  }
}

test('memory after many changes of pair and timeframe', async ({ page }) => {
  await signIn(page, 'trader');
  await page.goto('/workbench/chart');
  await changeMarkets(page);
  const first = await memoryOf(page);
  await changeMarkets(page);
  const second = await memoryOf(page);
  const growth = (second / first - 1) * 100;
  console.log(
    `memory after 20 changes of pair and timeframe, and after the same 20 again: ` +
      `${first.toFixed(1)} and ${second.toFixed(1)} MB, ${growth.toFixed(1)} % (goal ${GOAL_PERCENT} %)`,
  );
});
