/*
 * Measures whether repeated replays on the Trade page leave memory behind. One replay runs before
 * the first reading, so that code and data loaded once are already part of it, and nine more
 * follow before the second. The result is printed and not asserted, so growth above the goal
 * doesn't fail the test.
 */
import type { Page } from '@playwright/test';
import { findChromium } from '#scripts/findChromium.mjs';
import { expect, screenOf, signIn, test } from '#tests/fixtures';
import { memoryOf } from './memoryOf';

test.use({
  // Switches compiled code off: its memory grows with use, which would look like a leak.
  launchOptions: { executablePath: findChromium(), args: ['--js-flags=--jitless'] },
});

const GOAL_PERCENT = 5;
const SESSIONS = 10;

/** Replays a whole history in two timeframes, and leaves the replay. */
async function replay(page: Page): Promise<void> {
  const chart = screenOf(page, 'Trade').locator('.chart-card').last();
  const controls = chart.getByRole('group', { name: 'Replay controls' });
  const pickTimeframe = async (label: string) => {
    await chart.locator('.timeframe-btn').click();
    await page.getByRole('menuitemcheckbox', { name: label, exact: true }).click();
    // The button is enabled again once the new timeframe is ready, so the next action doesn't hit
    // a chart that is still loading.
    await expect(chart.getByRole('button', { name: 'Leave replay' }).first()).toBeEnabled({ timeout: 60_000 });
  };
  await chart.getByRole('button', { name: 'Replay (play history again)' }).click();
  const download = page.getByRole('button', { name: 'Download', exact: true });
  // Either the controls appear at once or a download is offered first. `isVisible` answers without
  // waiting, so one of the two has to be there before it is asked.
  await expect(controls.or(download)).toBeVisible({ timeout: 60_000 });
  if (await download.isVisible()) await download.click();
  const slider = controls.getByLabel('Move the replay in time');
  // Jumps far forward, back almost to the start and forward again, so that distant parts of the
  // history are used.
  for (const bar of ['20000', '100', '30000']) await slider.fill(bar, { timeout: 60_000 });
  await pickTimeframe('1h');
  await pickTimeframe('15m');
  await controls.getByRole('button', { name: 'Leave replay' }).click();
  // The next replay begins with the button that opens it, so this one has to be gone by then.
  await expect(controls).toBeHidden();
}

/** Waits first: zones of the replayed moments stay cached for ten seconds after their last use. */
async function memoryAtRest(page: Page): Promise<number> {
  await page.waitForTimeout(12_000);
  return memoryOf(page);
}

test('memory after many replays', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade&pair=BTCUSDT');
  await replay(page);
  const first = await memoryAtRest(page);
  // Counts from 1, because the replay before the first reading is one of the ten.
  for (let session = 1; session < SESSIONS; session++) await replay(page);
  const last = await memoryAtRest(page);
  // From 40 to 42 MB is a growth of 5 %, and a negative value means that memory shrank.
  const growth = (last / first - 1) * 100;
  console.log(
    `memory after the first replay and after ${SESSIONS}: ${first.toFixed(1)} and ${last.toFixed(1)} MB, ` +
      `${growth.toFixed(1)} % (goal ${GOAL_PERCENT} %)`,
  );
});
