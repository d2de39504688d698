import type { Browser, Page } from '@playwright/test';
import { median } from '#bench/median';
import { workToPaint } from '#bench/workToPaint';
import { signIn } from '#tests/fixtures';

const GOAL_MS = 150;
/** Than the one that measures. */
const TIMES_SLOWER = 4;
const ROUNDS = 7;

/** Opens a bot's builder from its list, with the button of this name, and tells how long that takes. */
export async function timeOpening(browser: Browser, page: Page, list: string, button: string): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  const times: number[] = [];
  // The first round brings the code into the browser's cache.
  for (let round = 0; round <= ROUNDS; round++) {
    await page.goto(`/?tab=Bots&bview=${list}`);
    await page.waitForTimeout(2500);
    const work = await workToPaint(browser, page, page.getByRole('button', { name: button }), '.builder .slider');
    if (round > 0) times.push(work);
  }
  console.log(
    `“${button}” on a processor ${TIMES_SLOWER} times slower, from the click until painted: ` +
      `${(median(times) * TIMES_SLOWER).toFixed(0)} ms (goal ${GOAL_MS} ms)`,
  );
}
