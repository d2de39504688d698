import type { CDPSession, Page } from '@playwright/test';
import { costOfKey } from '#bench/costOfKey';
import { median } from '#bench/median';
import { openPart } from '#bench/openPart';
import { signIn } from '#tests/fixtures';

/** Goals for a key in a form, and for a key that also moves lines on the form's chart. */
export const [FORM_GOAL_MS, LINES_GOAL_MS] = [16, 32];
const OPEN_GOAL_MS = 150;
/** Results are multiplied by this, to stand for a slower processor than the measuring one. */
const TIMES_SLOWER = 4;
const ROUNDS = 7;

/** Presses keys in a field or slider, and prints the median cost of one. */
export async function timeKeys(
  browser: CDPSession,
  page: Page,
  field: 'slider' | 'textbox',
  name: string,
  keys: readonly string[],
  goalMs: number,
): Promise<void> {
  await page.getByRole(field, { name, exact: true }).focus();
  const times: number[] = [];
  // The browser compiles code only after it has run a few times.
  for (let round = 0; round < 5; round++) {
    for (const key of ['End', ...keys]) await page.keyboard.press(key);
  }
  await page.keyboard.press('End');
  for (const key of keys) times.push(await costOfKey(page, browser, key));
  console.log(
    `a key in “${name}” on a processor ${TIMES_SLOWER} times slower: ` +
      `${(median(times) * TIMES_SLOWER).toFixed(1)} ms (goal ${goalMs} ms)`,
  );
}

/** Opens the builder of a bot with a button of its list, and prints how long that takes. */
export async function timeOpening(page: Page, list: string, button: string): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  const times: number[] = [];
  // The first round brings the code into the browser's cache and is not counted.
  for (let round = 0; round <= ROUNDS; round++) {
    await page.goto(`/?tab=Bots&bview=${list}`);
    await page.waitForTimeout(2500);
    const { workMs } = await openPart(page, page.getByRole('button', { name: button }), '.builder');
    if (round > 0) times.push(workMs);
  }
  console.log(
    `“${button}” on a processor ${TIMES_SLOWER} times slower, from the click until painted: ` +
      `${(median(times) * TIMES_SLOWER).toFixed(0)} ms (goal ${OPEN_GOAL_MS} ms)`,
  );
}
