/*
 * Measures key presses in the DCA builder, in its full form with and without the chart and in its
 * lite form, and then how long the builder takes to open. Each test waits for the form and a quiet
 * spell before it attaches the measuring session, and leaves pressing and printing to `timeKeys`.
 */
import { measured } from '#bench/costOfKey';
import { signIn, test } from '#tests/fixtures';
import { FORM_GOAL_MS, LINES_GOAL_MS, timeKeys, timeOpening } from './timeBuilder';

/**
 * `timeKeys` presses End first, so these steps lead down from the slider's upper end.
 */
const DOWN = Array.from({ length: 9 }, () => 'ArrowLeft');
/**
 * Four digits and four deletions restore the text, so the warm-up rounds of `timeKeys` don't make
 * it longer and longer.
 */
const DIGITS = [...'1234', 'Backspace', 'Backspace', 'Backspace', 'Backspace'];

for (const hasChart of [false, true]) {
  test(`a step in the DCA builder, ${hasChart ? 'with' : 'without'} its chart`, async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    // Must precede the navigation, or the chart's code could already be loaded.
    if (!hasChart) await page.route(/DrawnBotChart/, (route) => route.abort());
    await page.goto('/?tab=Bots&bview=earn-dca-new');
    await page.getByRole('table', { name: 'Averaging orders' }).waitFor();
    await page.waitForTimeout(3000);
    const browser = await measured(page);
    const goal = hasChart ? LINES_GOAL_MS : FORM_GOAL_MS;
    for (const name of ['Averaging orders', 'Take profit', 'Leverage', 'Order size']) {
      await timeKeys(browser, page, 'slider', name, DOWN, goal);
    }
    await timeKeys(browser, page, 'textbox', 'Capital lock (per bot)', DIGITS, goal);
  });
}

test('a step in the lite builder, with its chart', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Bots&bview=earn-dca-new');
  await page.getByRole('tab', { name: 'Lite' }).click();
  await page.locator('.builder canvas').first().waitFor();
  await page.waitForTimeout(3000);
  const browser = await measured(page);
  for (const name of ['Capital', 'Averaging orders', 'Each next order', 'First distance', 'Leverage']) {
    await timeKeys(browser, page, 'slider', name, DOWN, LINES_GOAL_MS);
  }
});

test('the DCA builder opens', ({ page }) => timeOpening(page, 'earn-dca', 'New DCA bot'));
