/*
 * Checks how text fields, menus and buttons of the trade page answer a mouse, a keyboard and a
 * finger. The tests rest on one distinction: a press either selects a whole value, so that the
 * next key replaces it, or places the cursor, so that the next key is added. They tell the two
 * apart by typing afterwards and reading the value. Raw mouse and touch positions come from boxes
 * measured just before, so the layout must not shift in between. The finger tests run in a touch
 * context of their own.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, pressTwice, restHand, signIn, test } from '#tests/fixtures';
import { cardRow, openTrade, orderPanel, sentTo } from '#tests/tradePage';

// These tests press places and type keys, as people do. `fill` would replace a field's text by itself, and `click` would
// scroll to it first.

const editor = (page: Page) => page.getByRole('dialog', { name: 'Edit SL and TP' });

/**
 * The dialog carries `data-deaf` for a while after it opens. Waiting for its end lets the caller's
 * first key or press reach a dialog that is ready. The returned locator is the stop field, which
 * the caller may expect to be focused already on a desktop.
 */
async function openEditor(page: Page): Promise<Locator> {
  await openTrade(page, 'SUIUSDT');
  await cardRow(page, /^SUI ▲ LONG bybit/)
    .getByRole('button', { name: /^Edit/ })
    .click();
  await expect(editor(page)).not.toHaveAttribute('data-deaf');
  return editor(page).getByLabel('New SL');
}

/** Presses this many pixels inside the right edge of a field's frame, where its unit stands. */
async function pressUnit(page: Page, field: Locator): Promise<void> {
  // The parent element is the frame. With a frame at x 100 that is 200 wide, the press lands at
  // 286, outside the text itself. A missing box would turn into zeros and a press at -14, which
  // hits nothing, so the field must be on screen.
  const { x = 0, y = 0, width = 0, height = 0 } = (await field.locator('..').boundingBox()) ?? {};
  await page.mouse.click(x + width - 14, y + height / 2);
}

/** Moves a finger slowly enough that the page doesn't glide on. */
async function swipe(page: Page, [x, y]: readonly [number, number], [toX, toY]: readonly [number, number]) {
  // Touch events go through the browser's debugging protocol, because Playwright's own touchscreen
  // can tap but not drag. This ties the helper to Chromium.
  const hand = await page.context().newCDPSession(page);
  await hand.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
  // The parts are fractions of the whole way: from x 20 to x 120 the finger passes 30, 50, 70, 90
  // and 110 and ends on 120.
  for (const part of [0.1, 0.3, 0.5, 0.7, 0.9, 1]) {
    const at = { x: x + part * (toX - x), y: y + part * (toY - y) };
    await hand.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [at] });
  }
  // The protocol wants an empty list here, since no finger is left on the screen.
  await hand.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('what is typed into a dialog that has just opened replaces the old stop', async ({ page, service }) => {
  const stop = await openEditor(page);
  await expect(stop).toBeFocused();
  // Nothing has been clicked inside the field, so the old price gives way only if the dialog has
  // selected it.
  await page.keyboard.type('1.9');
  await page.keyboard.press('Enter');
  await expect(editor(page)).toBeHidden();
  // The array must match in length too, so a second request to this address would fail the test.
  expect((await sentTo(service, /sl-tp$/)).map(({ body }) => body)).toMatchObject([{ sl_price: '1.9' }]);
});

test('a press on the unit of a price replaces it, and a second one keeps what was typed', async ({ page }) => {
  await openTrade(page, 'SUIUSDT');
  await orderPanel(page).getByRole('tab', { name: 'Limit' }).click();
  const price = orderPanel(page).getByRole('textbox', { name: 'Limit price' });
  // The page fills in a price by itself. Typing into a field that is still empty would prove
  // nothing about replacing.
  await expect(price).not.toHaveValue('');
  await pressUnit(page, price);
  await page.keyboard.type('1.9');
  // This press must leave the cursor behind 1.9. Had it selected the value again, the 5 would
  // stand alone.
  await pressUnit(page, price);
  await page.keyboard.type('5');
  await expect(price).toHaveValue('1.95');
});

test('the first press into a price selects it, with either button, and the next one places the cursor', async ({
  page,
}) => {
  const stop = await openEditor(page);
  const target = editor(page).getByLabel('New TP');
  // Close to the left edge, where a mere cursor would land near the start of the old price and mix
  // the typed digits with it.
  const place = { x: 12, y: 10 };
  // The dialog has focused and selected it.
  await stop.click({ position: place });
  await page.keyboard.type('1.9');
  await stop.click();
  await page.keyboard.type('5');
  await expect(stop).toHaveValue('1.95');
  await target.click({ position: place, button: 'right' });
  await page.keyboard.type('2.9');
  await expect(target).toHaveValue('2.9');
  // The other field had the focus in between, so this counts as a first press again and 1.8
  // replaces 1.95.
  await stop.click({ position: place });
  await page.keyboard.type('1.8');
  await expect(stop).toHaveValue('1.8');
});

test('digits that the mouse has marked are replaced alone, unless the field is left and its unit pressed', async ({
  page,
}) => {
  await openTrade(page, 'SUIUSDT');
  const quantity = orderPanel(page).getByRole('textbox', { name: 'Quantity' });
  await quantity.fill('12345');
  const { x = 0, y = 0, height = 0 } = (await quantity.boundingBox()) ?? {};
  const leave = () => orderPanel(page).getByRole('textbox', { name: 'SL price' }).click();
  // Drags over the first 18 pixels of the field. The box was measured once, above, so the field
  // has to stay where it is.
  const markFirstDigits = async () => {
    await page.mouse.move(x, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(x + 18, y + height / 2);
    await page.mouse.up();
  };
  await leave();
  await markFirstDigits();
  await page.keyboard.type('7');
  // At least one old digit must survive: with two digits marked, 12345 becomes 7345.
  await expect(quantity).toHaveValue(/^7\d+$/);
  await markFirstDigits();
  await leave();
  // The marked digits must not be remembered after the field was left. Otherwise the 8 would
  // replace just those and keep the rest.
  await pressUnit(page, quantity);
  await page.keyboard.type('8');
  await expect(quantity).toHaveValue('8');
});

test('a 0 gives way to what is typed, wherever it is pressed, but not the beginning of 0.05', async ({ page }) => {
  await openTrade(page, 'SUIUSDT');
  const quantity = orderPanel(page).getByRole('textbox', { name: 'Quantity' });
  await quantity.fill('0');
  // One pixel from the left is in front of the 0, where a plain cursor would turn 50 into 500.
  await quantity.click({ position: { x: 1, y: 10 } });
  await page.keyboard.type('50');
  await expect(quantity).toHaveValue('50');
  // This also equals zero as a number, but it is an unfinished entry. Treating it like a lone 0
  // would give 5 instead of 0.05.
  await quantity.fill('0.0');
  await quantity.click();
  await page.keyboard.type('5');
  await expect(quantity).toHaveValue('0.05');
});

test('in a low window, each refusal of a press scrolls into view', async ({ page }) => {
  await page.setViewportSize({ width: 1093, height: 520 });
  await openEditor(page);
  await page.keyboard.type('9');
  // In the second round the alert is already there, so its first appearance cannot be what scrolls
  // it into view. The dialog is scrolled back to its top before each press.
  for (const _ of ['once', 'again']) {
    await restHand(page);
    await editor(page)
      .getByText('Pair', { exact: true })
      .evaluate((top) => top.scrollIntoView());
    await page.keyboard.press('Enter');
    await expect(editor(page).getByRole('alert')).toBeInViewport({ ratio: 1 });
  }
});

// Each row holds the button to press, the page it is on, the window width, and the button that
// appears afterwards.
for (const [name, path, width, shown] of [
  ['Two charts', '/?tab=Trade&pair=SOLUSDT', 2560, 'Close the second chart'],
  ['New playbook', '/?tab=Journal&jperiod=plan', 1280, 'Create playbook'],
  ['Back', '/?tab=Bots&bview=earn-dca-new', 1280, 'New DCA bot'],
] as const) {
  test(`a double click on “${name}” does not press what it has put below the pointer`, async ({ page }) => {
    await page.setViewportSize({ width, height: 720 });
    await signIn(page, 'trader', { language: 'en' });
    await page.goto(path);
    const result = page.getByRole('button', { name: shown, exact: true });
    await pressTwice(page, page.getByRole('button', { name, exact: true }), result);
    await restHand(page);
    // If the second click had reached this button, its own action would have replaced or removed
    // it.
    await expect(result).toBeVisible();
  });
}

test.describe('by finger', () => {
  // `tap` throws in a context without `hasTouch`, so these options belong to the whole group.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('the first tap on a stop selects it, and the second one places the cursor', async ({ page }) => {
    const stop = await openEditor(page);
    await expect(stop).not.toBeFocused();
    const before = await stop.inputValue();
    await stop.tap();
    await restHand(page);
    await stop.tap({ position: { x: 12, y: 10 } });
    await page.keyboard.type('1');
    // One character more than before means that the 1 was inserted: a stop of four characters must
    // now have five. A selected value would have shrunk to a single 1.
    await expect(stop).toHaveValue(new RegExp(`^[\\d.]{${before.length + 1}}$`));
    await editor(page).getByLabel('New TP').tap();
    await stop.tap();
    await page.keyboard.type('1.9');
    await expect(stop).toHaveValue('1.9');
  });

  test('a finger that closes a menu leaves the slider below it alone', async ({ page }) => {
    await openTrade(page, 'SUIUSDT');
    const slider = orderPanel(page).getByRole('slider');
    await orderPanel(page).getByRole('combobox', { name: 'How the stop loss is set' }).tap();
    await expect(page.getByRole('listbox')).toBeVisible();
    const { x = 0, y = 0, width = 0, height = 0 } = (await slider.boundingBox()) ?? {};
    // The swipe starts on the slider while the list is still open. The touch may close the list,
    // but the slider must stay at 0.
    await swipe(page, [x + 20, y + height / 2], [x + width / 2, y + height / 2]);
    await expect(page.getByRole('listbox')).toBeHidden();
    await expect(slider).toHaveValue('0');
  });

  test('a quantity that was typed follows the slider again', async ({ page }) => {
    await openTrade(page, 'SUIUSDT');
    const quantity = orderPanel(page).getByRole('textbox', { name: 'Quantity' });
    const slider = orderPanel(page).getByRole('slider');
    await quantity.tap();
    await page.keyboard.type('12');
    const { x = 0, y = 0, width = 0, height = 0 } = (await slider.boundingBox()) ?? {};
    await swipe(page, [x + 20, y + height / 2], [x + width / 2, y + height / 2]);
    await expect(quantity).not.toHaveValue('12');
    // The exact amount depends on the page's data, so the slider's spoken value is compared with
    // the field instead of a fixed number.
    await expect(slider).toHaveAttribute('aria-valuetext', `${await quantity.inputValue()} SUI`);
  });
});
