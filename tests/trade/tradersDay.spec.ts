/*
 * Plays one trading day in a browser three times, each with its own way to press: a mouse click,
 * keys alone or a tap. The chosen press function goes into playDay, which uses it from the
 * dashboard onward, so a control that one kind of user can't reach fails that run. The day leads
 * from sign-in through a market order, a moved stop and a half close to a take profit, set off by
 * a price that the service is told to use. The account's worth is read before and after, and the
 * gain has to match the two newest rows of the history.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, type Service, test } from '#tests/fixtures';
import { enter } from '#tests/signingIn';

const PAIR = 'AVAXUSDT';

const panel = (page: Page) => page.getByRole('region', { name: 'Panel order' });
const card = (page: Page) => page.getByRole('region', { name: 'Posisi dan order' });
const position = (page: Page) => card(page).getByRole('row', { name: /^AVAX ▲ LONG/ });
const dialog = (page: Page, name: string | RegExp) => page.getByRole('dialog', { name });
const button = (inside: Locator, name: string | RegExp) => inside.getByRole('button', { name }).first();

/** Waits until a dialog takes presses, which keys don't do by themselves. */
const hears = (question: Locator) => expect(question).not.toHaveAttribute('data-deaf');

/** How the trader presses: with a mouse, by keyboard alone, or with a thumb. */
type Press = (target: Locator) => Promise<void>;

const isFocused = (target: Locator) => target.evaluate((element) => element === document.activeElement);

/** Moves the focus as a user would: by arrow keys among tabs and options, otherwise by Tab. */
const reach: Press = async (target) => {
  const { keyboard } = target.page();
  await expect(target).toBeVisible();
  const role = await target.getAttribute('role');
  const isOption = role === 'option';
  // The focus is read again before each key, so no key is sent once the target has it. After 250
  // keys the loop gives up, and the check below fails the test.
  for (let steps = 0; steps < 250 && !(await isFocused(target)); steps++) {
    const isAmongTabs = role === 'tab' && (await target.page().locator('[role=tab]:focus').count()) > 0;
    // The arrow is used only when the focus is already inside the target's own parent. From a tab
    // in another group, Tab has to leave that group first.
    const siblings = isAmongTabs && (await target.locator('xpath=..').locator(':focus').count()) > 0;
    // An option up to ten places above the focus is met on the way up. Any other is looked for
    // downwards, with the 240 presses that are left.
    const alongList = steps < 10 ? 'ArrowUp' : 'ArrowDown';
    await keyboard.press(isOption ? alongList : siblings ? 'ArrowRight' : 'Tab');
  }
  expect(await isFocused(target), 'the keyboard leads there').toBe(true);
};

const pressKeys: Press = async (target) => {
  await reach(target);
  await target.page().keyboard.press((await target.getAttribute('role')) === 'switch' ? 'Space' : 'Enter');
};

async function fill(field: Locator, text: string, press: Press): Promise<void> {
  // This compares the function itself, so a wrapper around pressKeys would count as a pointer and
  // skip the typing.
  if (press !== pressKeys) return field.fill(text);
  await reach(field);
  // Selecting the old text first makes the typing replace it; otherwise the new text would be
  // added to it.
  await field.page().keyboard.press('ControlOrMeta+a');
  await field.page().keyboard.type(text);
}

/** Closes all positions and returns what the account is worth. */
async function equity(page: Page): Promise<number> {
  // The token is in the page's session storage, so the user must be signed in by now. With nothing
  // stored there is no state to read, and this throws.
  const token = await page.evaluate(() => JSON.parse(sessionStorage.getItem('cv.auth') ?? '{}').state.accessToken);
  const headers = { Authorization: `Bearer ${token}` };
  const positions = await (await page.request.get('/api/v1/positions', { headers })).json();
  // With no position left open, a moving price can't change the worth between this call and the
  // next.
  for (const { id } of positions) await page.request.post(`/api/v1/positions/${id}/close`, { headers });
  return Number((await (await page.request.get('/api/v1/profile/equity-summary', { headers })).json()).equity_usd);
}

/**
 * Commas go first, so "1,234.50" gives 1234.5. A text without a decimal point gives NaN.
 */
const firstPrice = (text: string) => Number(text.replaceAll(',', '').match(/\d+\.\d+/)?.[0]);

/** Trades from the first look at a pair to the closed position, and checks that the money adds up. */
async function playDay(page: Page, service: Service, press: Press): Promise<void> {
  await page.goto('/login');
  await enter(page, 'admin@corvane.test');
  await expect(page.getByRole('main', { name: 'Dashboard' })).toBeVisible();
  const before = await equity(page);

  await press(
    page
      .getByRole('link', { name: 'Trade', exact: true })
      .or(page.getByRole('button', { name: 'Trade', exact: true }))
      .last(),
  );
  await expect(panel(page)).toBeVisible();
  const isPhone = (page.viewportSize()?.width ?? 0) < 500;
  const chart = page.getByRole('tab', { name: 'Chart' });
  if (isPhone) await press(chart);
  await press(page.getByTitle('Pilih pair'));
  await fill(page.getByRole('combobox', { name: 'Cari pair' }), 'AVAX', press);
  const found = dialog(page, 'Pilih pair').getByRole('row', { name: /AVAX/ });
  await expect(found).toBeVisible();
  // The focus is still in the search field, so Enter takes the result from there. The row has to
  // be visible first, or the key would come before the search has found it.
  if (press === pressKeys) await page.keyboard.press('Enter');
  else await press(found.getByText('AVAX'));
  if (isPhone) await press(page.getByRole('tab', { name: 'Trade' }));
  await expect(panel(page)).toContainText(PAIR);

  await press(panel(page).getByRole('switch'));
  await press(panel(page).getByRole('combobox', { name: 'Cara take profit ditentukan' }));
  await press(page.getByRole('option', { name: 'RR 1:2' }));
  await press(panel(page).getByRole('combobox', { name: 'Cara stop loss ditentukan' }));
  await press(page.getByRole('option', { name: 'ATR 1.0×' }));
  await press(button(panel(page), `Market Long ${PAIR}`));
  const confirm = dialog(page, /^Place Long/);
  await expect(confirm).toBeVisible();
  await hears(confirm);
  await press(button(confirm, /^Kirim order/));
  await expect(button(position(page), /^Ubah/)).toBeVisible();

  // The row shows the stop before the target: "24.10 · 26.30" gives 24.10 and 26.30.
  const [, stop = '', target = ''] = /([\d.]+) · ([\d.]+)/.exec(await position(page).innerText()) ?? [];
  // A long position's stop lies below the price, so 0.1% more brings it closer: 24.10 becomes
  // "24.124". The same text is typed and then looked for in the row.
  const closerStop = (Number(stop) * 1.001).toFixed(3);
  await press(button(position(page), /^Ubah/));
  await hears(dialog(page, 'Ubah SL dan TP'));
  await fill(page.getByLabel('SL baru'), closerStop, press);
  await press(button(dialog(page, 'Ubah SL dan TP'), 'Simpan'));
  await expect(position(page)).toContainText(closerStop);

  await press(button(position(page), /^Tutup/));
  await hears(dialog(page, 'Tutup posisi'));
  await press(button(dialog(page, 'Tutup posisi'), '50%'));
  await hears(dialog(page, 'Tutup sebagian posisi?'));
  await press(button(dialog(page, 'Tutup sebagian posisi?'), 'Tutup 50%'));
  // The history check adds up two trades, so this half has to be closed by itself before the price
  // closes the rest.
  await expect(dialog(page, 'Tutup posisi')).toBeHidden();

  // The price goes 0.05% past the target, so that it is surely reached: 26.30 becomes about
  // 26.313.
  await service.control({ do: 'setPrice', symbol: PAIR, price: Number(target) * 1.0005 });
  await expect(position(page)).toBeHidden();
  const gained = (await equity(page)) - before;
  expect(gained).toBeGreaterThan(0);

  await press(card(page).getByRole('tab', { name: /^Riwayat/ }));
  const trades = card(page).getByRole('row', { name: /AVAX/ });
  const lastResults = async () => {
    const results = (await trades.allInnerTexts()).slice(0, 2).map((text) => {
      // The minus here is the typographic one, not a hyphen. A row without a signed amount makes
      // the sum NaN, which fails the comparison and leads to another try.
      const [, sign, amount = ''] = /([+−])\$([\d,.]+)/.exec(text) ?? [];
      return (sign === '−' ? -1 : 1) * firstPrice(amount);
    });
    return results.reduce((total, result) => total + result, 0);
  };
  // The limit is three half cents and a little for binary fractions. Results of 4.10 and 3.25 fit
  // a gain of 7.36, but not one of 7.37.
  const isSum = async () => expect(Math.abs((await lastResults()) - gained)).toBeLessThan(0.0151);
  // The history is refetched once the last trade has closed.
  await expect(isSum, 'to the cent, each figure being rounded to one').toPass({ timeout: 20_000 });
}

test('a trader’s day with a mouse', async ({ page, service }) => {
  await playDay(page, service, (target) => target.click());
});

test('a trader’s day by keyboard alone', async ({ page, service }) => {
  await playDay(page, service, pressKeys);
});

test.describe('on a phone', () => {
  // A width under 500 sends playDay through the Chart and Trade tabs, and tap works only in a
  // context with touch.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  test('a trader’s day with a thumb', async ({ page, service }) => {
    await playDay(page, service, (target) => target.tap());
  });
});
