/*
 * Prints how long the way back from the settings to the dashboard takes on a slowed processor, as
 * median and minimum of seven rounds. Each round leaves the dashboard at full speed, and slows the
 * processor only for the click that `openPart` times. The goal is printed beside the result, and
 * missing it doesn't fail the test.
 */
import { median } from '#bench/median';
import { type Opening, openPart } from '#bench/openPart';
import { signIn, test } from '#tests/fixtures';

const ROUNDS = 7;
const GOAL_MS = 150;

test('the dashboard opened again', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  const browser = await page.context().newCDPSession(page);
  await page.goto('/');
  const link = (name: string) => page.getByRole('banner').getByRole('link', { name, exact: true });
  const openings: Opening[] = [];
  // The first round brings the code into the browser's cache and is not counted.
  for (let round = 0; round <= ROUNDS; round++) {
    // Lets the work of the previous opening run out before the page is left.
    await page.waitForTimeout(2000);
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await link('Settings').click();
    await page.waitForTimeout(2000);
    await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    const opening = await openPart(page, link('Dashboard'), '.dashboard .equity strong');
    if (round > 0) openings.push(opening);
  }
  const [ms, work] = [openings.map((opening) => opening.ms), openings.map(({ workMs }) => workMs)];
  console.log(
    `the dashboard, at a quarter of the speed, from the click until painted: ${median(ms).toFixed(0)} ms, ` +
      `${Math.min(...ms).toFixed(0)} ms at least, ${median(work).toFixed(0)} ms of that at work (goal ${GOAL_MS} ms)`,
  );
});
