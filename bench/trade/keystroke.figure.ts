/*
 * Measures what a keystroke costs in a price field of the order panel, with one test for each
 * entry mode. A test fills the fields of its mode, lets the page settle, then types into the field
 * filled last, which still has the focus. The median is scaled up and printed beside the goal.
 */
import { costOfKey, measured } from '#bench/costOfKey';
import { median } from '#bench/median';
import { signIn, test } from '#tests/fixtures';

const GOAL_MS = 16;
/** Results are multiplied by this, to stand for a slower processor than the measuring one. */
const TIMES_SLOWER = 4;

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
    const browser = await measured(page);
    await page.keyboard.press('End');
    const times: number[] = [];
    // Ten characters and ten deletions: `150` grows to `150.123456789` and shrinks back to `150`,
    // so the median covers typing and deleting alike.
    for (const key of [...'.123456789', ...Array.from({ length: 10 }, () => 'Backspace')]) {
      times.push(await costOfKey(page, browser, key));
    }
    const cost = (median(times) * TIMES_SLOWER).toFixed(1);
    console.log(`a keystroke in ${mode}, on a processor ${TIMES_SLOWER} times slower: ${cost} ms (goal ${GOAL_MS} ms)`);
  });
}
