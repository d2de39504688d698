/*
 * Measures key presses in the grid builder by what they move on the chart, from the form alone to
 * every grid line, and then how long the builder takes to open. The pair, capital and grid count
 * are set before measuring, because they decide how many lines there are.
 */
import { measured } from '#bench/costOfKey';
import { signIn, test } from '#tests/fixtures';
import { FORM_GOAL_MS, LINES_GOAL_MS, timeKeys, timeOpening } from './timeBuilder';

/**
 * Even places press `key` and odd ones `back`, so twelve presses cancel out: '1' and 'Backspace'
 * on 500 alternate between 5001 and 500.
 */
const steps = (key: string, back: string) => Array.from({ length: 12 }, (_, at) => (at % 2 ? back : key));

test('a step in the grid builder', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Bots&bview=earn-grid-new');
  // A cheap coin allows 50 grids, so that no key crosses a limit.
  await page.getByTitle('Choose a pair').click();
  await page.getByRole('combobox', { name: 'Find a pair' }).fill('DOTUSDT');
  await page.getByRole('row', { name: /DOT/ }).click();
  await page.locator('.grid-build canvas').first().waitFor();
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  await field('Capital').fill('500');
  await field('Grid count').fill('50');
  await page.waitForTimeout(3000);
  const browser = await measured(page);

  await timeKeys(browser, page, 'textbox', 'Capital', steps('1', 'Backspace'), FORM_GOAL_MS);
  // Moves the liquidation price on the chart.
  await timeKeys(browser, page, 'slider', 'Leverage', steps('ArrowLeft', 'ArrowRight'), LINES_GOAL_MS);
  // Moves all 51 lines.
  await timeKeys(browser, page, 'textbox', 'Low', steps('ArrowUp', 'ArrowDown'), LINES_GOAL_MS);
});

test('the grid builder opens', ({ page }) => timeOpening(page, 'earn-grid', 'New grid bot'));
