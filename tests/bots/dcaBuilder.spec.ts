/*
 * Drives the DCA builder in a real browser, from its address to the bots and fills that the
 * service reports. Each test signs in as a trader in English, since the fields and buttons are
 * found by their English names. `service.control` moves the price and the clock or prepares a
 * refusal, and `callAs` and `service.log` show what reached the service. The first test needs its
 * steps in order, because the lines read from the chart are later scaled to the price of the first
 * buy.
 */
import type { Page } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { callAs, expect, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';
import { noteChartTexts, pricesOfLines } from './chartTexts';

const pair = 'DOTUSDT';

test('a DCA bot buys at the lines that its builder has drawn', async ({ page, service }) => {
  await noteChartTexts(page);
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Bots&bview=earn-dca-new');
  await page.getByTitle('Choose a pair').click();
  await page.getByPlaceholder('Find a pair').fill('DOT');
  await page.getByRole('row', { name: /DOT/ }).click();
  await page.getByRole('radio', { name: 'Right away' }).check();
  const titles = ['Entry', 'Avg 1', 'Avg 2', 'Avg 3', 'Avg 4', 'Avg 5'];
  // Both names are declared outside the retried block, because the loop over the fills still needs
  // the last reading that passed.
  let [entry = 0, ...lines]: readonly number[] = [];
  // The whole reading is repeated until it passes, as the chart may still be drawing. The limit of
  // 10 refuses lines at a much higher price, such as those of a costlier pair.
  await expect(async () => {
    [entry = 0, ...lines] = await pricesOfLines(page, titles);
    expect(lines.every((line, index) => line < (lines[index - 1] ?? entry))).toBe(true);
    expect(entry).toBeLessThan(10);
  }).toPass();

  // A double click must create one bot only.
  await page.getByRole('button', { name: 'Deploy DCA bot' }).dblclick();
  await page.getByRole('button', { name: `Activate ${pair}` }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Activate' }).click();
  const [bot, ...others] = (await callAs(page, 'GET /dca')).items.filter((one: { pair: string }) => one.pair === pair);
  expect(others).toEqual([]);

  const fills = async () => (await callAs(page, `GET /dca/${bot.id}/fills`)).items;
  // Nothing has moved the price yet, so this one fill is the buy that “Right away” asks for.
  await expect.poll(async () => (await fills()).length).toBe(1);
  // Until now the lines followed the market. The bot counts them from the first buy.
  const [{ price: first }] = await fills();
  for (const [index, drawn] of lines.entries()) {
    // Keeps the drawn distance but starts from the real buy: a line at 4.9 under an entry of 5 is
    // 0.98 of it, so a first buy at 5.1 puts the line at 4.998.
    const line = first * (drawn / entry);
    // Goes 0.05% below the line so that it is surely crossed. The check below allows 0.1%, which
    // fits a fill at the line as well as one at this price.
    await service.control({ do: 'setPrice', symbol: pair, price: line * 0.9995 });
    await service.control({ do: 'moveClock', ms: 1_000 });
    await expect.poll(async () => (await fills()).length).toBe(index + 2);
    expect(Math.abs((await fills()).at(-1).price / line - 1)).toBeLessThan(0.001);
  }
});

/**
 * Expects a window that is already 390 pixels wide. A greater scroll width would mean that
 * something sticks out and the page scrolls sideways.
 */
async function fitsPhone(page: Page): Promise<void> {
  await expect(page.getByRole('button', { name: 'Deploy DCA bot' })).toBeInViewport();
  await expect(page.getByText('Available')).toBeVisible();
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
  expect(await tooSmallForFingers(page, '.builder')).toEqual([]);
  expect(await accessibilityFaults(page, '.builder')).toEqual([]);
}

test('on a phone the DCA builders are one column with touch targets', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/?tab=Bots&bview=earn-dca-new');
  // Opens the optional parts first, so that their controls are measured as well.
  await page.getByRole('switch', { name: 'Entry filters' }).check();
  await page.getByRole('checkbox', { name: 'RSI' }).check();
  await page.getByRole('button', { name: 'Spacing and sizes' }).click();
  await fitsPhone(page);

  await page.getByRole('tab', { name: 'Lite' }).click();
  await page.getByRole('switch', { name: 'Repeat' }).check();
  await page.getByRole('switch', { name: 'Pause between deals' }).check();
  await fitsPhone(page);
});

test('in a low window the settings of a new bot begin below its chart', async ({ page }) => {
  await page.setViewportSize({ width: 1093, height: 614 });
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Bots&bview=earn-dca-new');
  for (const mode of ['Pro', 'Lite']) {
    await page.getByRole('tab', { name: mode }).click();
    // Waits for the chart before looking at the radio button, because the chart takes up the room
    // above it.
    await expect(page.locator('.chart-canvas')).toBeVisible();
    await expect(page.getByRole('radio', { name: 'Short' })).toBeInViewport();
  }
});

test('a refusal above the button that was pressed leaves the page in its place', async ({ page, service }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Bots&bview=earn-dca-new');
  // Has to be prepared before the press, which sends the request that gets this answer.
  await service.control({ do: 'answer', method: 'POST', path: '/dca/deploy', status: 400, body: { detail: 'No.' } });
  await page.getByRole('button', { name: 'Deploy DCA bot' }).click();
  await expect(page.getByRole('alert').filter({ hasText: 'No.' })).toBeInViewport();
  expect(await page.evaluate(() => window.scrollY)).toBe(0);
});

test('an unclear or corrected amount is shown to the user and not sent', async ({ page, service }) => {
  await signIn(page, 'trader', { language: 'en' });
  // Returns the field so that the caller can check what is left in it. `force` clicks even if the
  // button counts as disabled, so a blocked button can't hide a request. `told` becomes a regular
  // expression.
  const typeAndSend = async (field: string, typed: string, told = `“${typed}” is unclear`) => {
    const box = page.getByRole('textbox', { name: field });
    await box.fill(typed);
    // The same click leaves the field and presses the button.
    await page.getByRole('button', { name: /^Deploy/ }).click({ force: true });
    await expect(box).toHaveAccessibleDescription(new RegExp(told));
    return box;
  };
  await page.goto('/?tab=Bots&bview=earn-dca-new');
  await expect(page.getByRole('button', { name: 'Deploy DCA bot' })).toBeEnabled();
  const lock = await page.getByRole('textbox', { name: 'Capital lock' }).inputValue();
  // The capital lock falls back to its former value, whereas the order size and the capital below
  // keep the unclear text.
  for (const typed of ['1,000', '1.000']) await expect(await typeAndSend('Capital lock', typed)).toHaveValue(lock);
  await expect(await typeAndSend('Order size', '1.000')).toHaveValue('1.000');
  await page.getByRole('tab', { name: 'Lite' }).click();
  await expect(await typeAndSend('Capital', '1.000')).toHaveValue('1.000');
  // This amount is clear but too high, so the field is corrected to a number of five digits and
  // says why.
  await expect(await typeAndSend('Capital', '900000', 'At most')).toHaveValue(/^\d{5}$/);
  await page.goto('/?tab=Bots&bview=earn-grid-new');
  await expect(await typeAndSend('Capital', '1.000')).toHaveValue('1.000');
  // Covers both builders, since the ending matches the deploy path of either kind of bot.
  expect((await service.log()).filter(({ path }) => path.endsWith('/deploy'))).toEqual([]);
});
