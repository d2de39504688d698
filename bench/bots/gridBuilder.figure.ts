import type { Locator } from '@playwright/test';
import { costOfKey, measured } from '#bench/costOfKey';
import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';
import { timeOpening } from './openBuilder';

const STEP_GOAL_MS = 16;
const LINES_GOAL_MS = 16;
/** Than the one that measures. */
const TIMES_SLOWER = 4;

const steps = (key: string, back: string) => Array.from({ length: 12 }, (_, at) => (at % 2 ? back : key));

test('a step in the grid builder', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Bots&bview=earn-grid-new');
  // Cheap enough for 50 grids, so that no key crosses a limit.
  await page.getByTitle('Choose a pair').click();
  await page.getByRole('combobox', { name: 'Find a pair' }).fill('DOTUSDT');
  await page.getByRole('row', { name: /DOT/ }).click();
  await page.locator('.grid-build canvas').first().waitFor();
  const field = (name: string) => page.getByRole('spinbutton', { name, exact: true });
  await field('Capital').fill('500');
  await field('Grid count').fill('50');
  await page.waitForTimeout(3000);
  const browser = await measured(page);

  const measure = async (what: string, goal: number, control: Locator, keys: readonly string[]) => {
    await control.focus();
    await page.keyboard.press('End');
    const times: number[] = [];
    for (const key of keys) times.push(await costOfKey(page, browser, key));
    const cost = (median(times) * TIMES_SLOWER).toFixed(1);
    console.log(`${what}, on a processor ${TIMES_SLOWER} times slower: ${cost} ms (goal ${goal} ms)`);
  };
  await measure('a key in "Capital"', STEP_GOAL_MS, field('Capital'), steps('1', 'Backspace'));
  await measure(
    'a step of the leverage',
    STEP_GOAL_MS,
    page.getByRole('slider', { name: 'Leverage' }),
    steps('ArrowLeft', 'ArrowRight'),
  );
  const moving = STEP_GOAL_MS + LINES_GOAL_MS;
  await measure('a step of the lower bound with 51 lines', moving, field('Low'), steps('ArrowUp', 'ArrowDown'));
});

test('the grid builder opens', ({ browser, page }) => timeOpening(browser, page, 'earn-grid', 'New grid bot'));
