/*
 * Changes, cancels and fills waiting limit orders in the list of open orders, and compares what
 * the page shows with the requests in the service's log. `openOrders` leads to the list,
 * `openEditor` and `askToCancel` open the dialog for one row, and `sent` picks the requests that
 * change or cancel an order. Fills are brought about by moving the price with `setPrice`. Slow,
 * refused and lost answers have to be arranged before the press that meets them.
 */
import type { Page } from '@playwright/test';
import type { Order } from '#records/trading';
import { expect, type Service, test } from '#tests/fixtures';
import { cardRow, openTrade, orderPanel, positionsCard } from '#tests/tradePage';

const editor = (page: Page) => page.getByRole('dialog', { name: 'Edit limit order' });
const question = (page: Page) => page.getByRole('dialog', { name: 'Cancel this order?' });
const save = (page: Page) => editor(page).getByRole('button', { name: 'Save' });
/** A limit order from the trader's past at 148.46, far below the market. */
const SOL = /^SOL ▲ LONG bybit/;

async function openOrders(page: Page, who: 'trader' | 'admin' = 'trader', pair = 'SOLUSDT'): Promise<void> {
  await openTrade(page, pair, who);
  await positionsCard(page)
    .getByRole('tab', { name: /^Open orders/ })
    .click();
}

const openEditor = (page: Page, name: string | RegExp = SOL) =>
  cardRow(page, name).getByRole('button', { name: /^Edit/ }).click();
const askToCancel = (page: Page, name: string | RegExp = SOL) =>
  cardRow(page, name)
    .getByRole('button', { name: /^Cancel/ })
    .click();

/**
 * An edit goes to a path under `/zones/` and a cancel to one under `/orders/`, so both count.
 * Placing an order uses `/trade/place` and stays out.
 */
const sent = async (service: Service, method: string) =>
  (await service.log()).filter((request) => request.method === method && /^\/(orders|zones)\//.test(request.path));

test('a limit is changed and cancelled; another one fills, and its result is what the balance has gained', async ({
  page,
  service,
}) => {
  // Triples the time limit, as this test places two orders and follows one of them through to its
  // result.
  test.slow();
  await openOrders(page, 'admin', 'AVAXUSDT');
  // Closes all open positions before it reads the balance, so that no unrealised result blurs the
  // figure. Reading therefore changes the account: the first call clears the ground, and the
  // second one also ends the trade under test.
  const equity = async () => {
    // The page keeps its token in the session storage. `page.request` does not send it by itself,
    // so it is put into the header here.
    const token = await page.evaluate(() => JSON.parse(sessionStorage.getItem('cv.auth') ?? '{}').state.accessToken);
    const headers = { Authorization: `Bearer ${token}` };
    const positions = await (await page.request.get('/api/v1/positions', { headers })).json();
    for (const { id } of positions) await page.request.post(`/api/v1/positions/${id}/close`, { headers });
    return Number((await (await page.request.get('/api/v1/profile/equity-summary', { headers })).json()).equity_usd);
  };
  const before = await equity();

  await orderPanel(page).getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await orderPanel(page).getByRole('switch', { name: 'Manual' }).click();
  await orderPanel(page).getByRole('tab', { name: 'Limit' }).click();
  const limit = orderPanel(page).getByLabel('Limit price');
  const market = Number(await limit.inputValue());
  const place = async (price: number) => {
    await limit.fill(price.toFixed(2));
    await limit.press('Tab');
    await orderPanel(page)
      .getByRole('button', { name: /^Limit Long/ })
      .click();
    await page
      .getByRole('dialog', { name: /^Place / })
      .getByRole('button', { name: /^Send order/ })
      .click();
    // Sending is finished for this test only when the order is in the list, because the next steps
    // work on its row.
    await expect(cardRow(page, /^AVAX/).getByRole('button', { name: /^Cancel/ })).toBeVisible();
  };

  await place(market * 0.97);
  // A limit at 97 % of the market is 3 % away from it. The pattern takes −2.5 to −3.4, so small
  // price moves do not matter; after the edit to 98 % it is −1.5 to −2.4.
  await expect(cardRow(page, /^AVAX/)).toContainText(/−(2\.[5-9]|3\.[0-4])/);
  await openEditor(page, /^AVAX/);
  const moved = (market * 0.98).toFixed(2);
  const price = editor(page).getByLabel('Limit price', { exact: true });
  const isFilledAtOnce = page.getByText('The market has already passed this limit price.');
  // A long limit above the market would fill at once. The editor has to say so while the price is
  // being typed, and take it back when the price is below the market again.
  await price.fill((market * 1.02).toFixed(2));
  await expect(isFilledAtOnce).toBeVisible();
  // Typed with a decimal comma: 29,40 has to arrive as the number 29.4.
  await price.fill(moved.replace('.', ','));
  await expect(isFilledAtOnce).toBeHidden();
  await save(page).click();
  await expect(editor(page)).toBeHidden();
  await expect(page.getByText('AVAXUSDT limit order updated')).toBeVisible();
  await expect(cardRow(page, /^AVAX/)).toContainText(/−(1\.[5-9]|2\.[0-4])/);
  expect((await sent(service, 'PATCH')).map(({ body }) => body)).toEqual([{ entry: Number(moved) }]);
  await askToCancel(page, /^AVAX/);
  await question(page).getByRole('button', { name: 'Cancel order' }).click();
  await expect(cardRow(page, /^AVAX/)).toBeHidden();

  await place(market * 0.98);
  // Drops just below the limit to fill it, then rises for a gain. With a market of 30, the order
  // buys at 29.40, the price touches 29.37 and the position is closed near 29.70.
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: market * 0.979 });
  await expect(cardRow(page, /^AVAX/)).toBeHidden();
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: market * 0.99 });
  // Closing the position and reading the balance happen in the same call, so the difference is the
  // trade's whole result, fee included.
  const gained = (await equity()) - before;

  await positionsCard(page)
    .getByRole('tab', { name: /^History/ })
    .click();
  // Until the new trade has loaded, an older one of the pair is at the top.
  await cardRow(page, /AVAX/)
    .filter({ hasText: `+$${gained.toFixed(2)}` })
    .getByText('Manual close')
    .click();
  const detail = page.getByRole('dialog', { name: 'Trade details · AVAXUSDT' });
  const figure = async (name: string) => {
    const text = await detail.locator('.kv', { hasText: name }).first().locator('dd').innerText();
    // `Number` reads neither the typographic minus nor signs and separators: “−$1,234.56 (2%)”
    // becomes −1234.56. What follows the first space is dropped.
    return Number(text.replace('−', '-').replace(/[+$,]/g, '').split(/\s/)[0]);
  };
  expect(await figure('Net PnL')).toBeCloseTo(gained, 2);
  // The fee is shown as a negative amount, so the two parts are added, not subtracted, to give the
  // net result.
  expect((await figure('From the price')) + (await figure('Fee'))).toBeCloseTo(gained, 2);
  expect(await figure('Fee')).toBeLessThan(0);
  await detail.getByRole('button', { name: 'Show chart' }).click();
  await expect(page, 'on phones, the chart is a panel of its own').toHaveURL('/?tab=Trade&pair=AVAXUSDT&panel=chart');
});

test('an unclear price is never sent, and neither are unchanged fields', async ({ page, service }) => {
  await openOrders(page);
  await openEditor(page);
  const field = (name: string) => editor(page).getByLabel(name, { exact: true });
  await expect(field('Limit price')).toHaveValue('148.46');
  // Without a stop, Save is disabled, and Enter in the field must not get round that. The empty
  // log further down covers this press as well.
  await field('SL').fill('');
  await page.keyboard.press('Enter');
  await expect(save(page)).toBeDisabled();
  // Read as 14.25 or as 14250, this is far from a limit of 148.46, so it is refused whichever was
  // meant.
  await field('SL').fill('14,250');
  await save(page).click();
  await expect(editor(page).getByText('This can hardly be a price of this pair.')).toBeVisible();
  await field('SL').fill('142,5');
  // The comma in `160,165` has no space after it and may join one number or divide two, which
  // would make four prices in all. With a space, as in the next attempt, it divides: 157, 160 and
  // 165.
  await field('TP').fill('157 160,165  170');
  await save(page).click();
  await expect(editor(page).getByText('Enter 1 to 3 prices of this pair')).toBeVisible();
  expect(await sent(service, 'PATCH')).toEqual([]);
  await field('TP').fill('157 160, 165');
  await save(page).dblclick();
  await expect(editor(page)).toBeHidden();
  // The row shows the first target and the number of further ones, here two.
  await expect(cardRow(page, SOL)).toContainText('142.50 · 157.00 +2');
  // The limit price was not touched and is therefore missing from the body. One entry also shows
  // that the double click saved once.
  expect((await sent(service, 'PATCH')).map(({ body }) => body)).toEqual([{ sl: 142.5, tps: [157, 160, 165] }]);
});

test('no order moves away from under the pointer when the market comes nearer to another one', async ({
  page,
  service,
}) => {
  // Moves SOL away: from 170 its limit at 148.46 is about 12.7 % off, so the nearer BNB order
  // leads the list.
  await service.control({ do: 'setPrice', symbol: 'SOLUSDT', price: 170 });
  await openOrders(page);
  const pairs = () => positionsCard(page).getByRole('rowheader').allInnerTexts();
  const first = positionsCard(page).getByRole('row').nth(1);
  await expect(first).toContainText(/^BNB.*%/);
  await first.getByRole('button', { name: /^Cancel/ }).hover();
  const before = (await pairs()).map((pair) => pair.slice(0, 3));
  // Now SOL is only about 0.1 % from its limit and would belong at the top. With the pointer on a
  // Cancel button, moving it there would put another order under the press.
  await service.control({ do: 'setPrice', symbol: 'SOLUSDT', price: 148.6 });
  await expect(cardRow(page, SOL)).toContainText(/[−+]0\.[012]/);
  expect((await pairs()).map((pair) => pair.slice(0, 3))).toEqual(before);
  // Once the pointer has left the list, the rows may take their new order.
  await page.mouse.move(0, 0);
  await expect(first).toContainText('SOL');
});

test('Save and Cancel act once, however often they are pressed', async ({ page, service }) => {
  // The delays keep the first request open while the other presses arrive. The one for cancelling
  // is longer, because the state of the other rows is checked during it.
  await service.control({ do: 'answer', method: 'PATCH', path: '/zones/id/*', delayMs: 700 });
  await service.control({ do: 'answer', method: 'DELETE', path: '/orders/*', delayMs: 3000 });
  await openOrders(page);
  await openEditor(page);
  await editor(page).getByLabel('SL', { exact: true }).fill('143');
  // Keys pressed while the editor is still opening would be ignored, and the three presses would
  // test nothing.
  await expect(editor(page)).not.toHaveAttribute('data-deaf');
  for (let press = 0; press < 3; press += 1) await page.keyboard.press('Enter');
  await expect(editor(page)).toBeHidden();
  expect(await sent(service, 'PATCH')).toHaveLength(1);

  await askToCancel(page);
  await question(page).getByRole('button', { name: 'Cancel order' }).dblclick();
  // While one order is being cancelled, the buttons of the others are blocked, so a stray second
  // click cannot start on them. They must come back when the answer is in.
  await expect(cardRow(page, /^BNB/).getByRole('button', { name: /^Cancel/ })).toBeDisabled();
  await expect(cardRow(page, SOL)).toBeHidden();
  await expect(cardRow(page, /^BNB/).getByRole('button', { name: /^Cancel/ })).toBeEnabled();
  await expect(question(page)).toBeHidden();
  expect(await sent(service, 'DELETE')).toHaveLength(1);
});

test.describe('by finger', () => {
  test.use({ hasTouch: true, isMobile: true, viewport: { width: 390, height: 844 } });

  test('a double tap cancels one order once', async ({ page, service }) => {
    await service.control({ do: 'answer', method: 'DELETE', path: '/orders/*', delayMs: 700 });
    await openOrders(page);
    await cardRow(page, SOL)
      .getByRole('button', { name: /^Cancel/ })
      .tap();
    const button = question(page).getByRole('button', { name: 'Cancel order' });
    await button.click({ trial: true });
    // Measured before the first tap, since the button may be gone by the second. Raw taps go to a
    // point without waiting for an element, so the second one hits whatever is there by then.
    const box = await button.boundingBox();
    const [x, y] = [(box?.x ?? 0) + 20, (box?.y ?? 0) + 20];
    await page.touchscreen.tap(x, y);
    await page.touchscreen.tap(x, y);
    await expect(cardRow(page, SOL)).toBeHidden();
    expect(await sent(service, 'DELETE')).toHaveLength(1);
  });
});

test('a cancel that comes too late says what has happened to the order', async ({ page, service }) => {
  await openOrders(page);
  // The refusal has an empty message, so the text that the user sees can only come from the code.
  const refuse = (code: string) =>
    service.control({
      do: 'answer',
      method: 'DELETE',
      path: '/orders/*',
      status: 409,
      body: { detail: { error: { code, message: '' } } },
    });
  const cancel = async () => {
    await askToCancel(page);
    await question(page).getByRole('button', { name: 'Cancel order' }).click();
  };
  await refuse('BATAL_BOT_KEBURU_NEMBAK');
  await cancel();
  await expect(page.getByText(/SOLUSDT \(Bybit\): .*the bot executed/)).toBeVisible();
  await refuse('BATAL_TIDAK_PASTI');
  await cancel();
  await expect(page.getByText(/SOLUSDT \(Bybit\): .*open orders on the exchange/i)).toBeVisible();

  // Without realtime the page is not told of the fill. Otherwise it could withdraw the question
  // before the press, and no late cancel would be sent.
  await service.control({ do: 'setRealtime', on: false });
  await askToCancel(page);
  const answer = question(page).getByRole('button', { name: 'Cancel order' });
  // Waits until the question takes presses. Otherwise the page could find out by itself first.
  await answer.click({ trial: true });
  // Just below the limit of 148.46, so the long order is reached.
  await service.control({ do: 'setPrice', symbol: 'SOLUSDT', price: 148.3 });
  // The exchange fills an order within a second after the price has reached it.
  await service.control({ do: 'moveClock', ms: 2000 });
  await answer.click();
  await expect(page.getByText('This order is no longer open')).toBeVisible();
  await expect(cardRow(page, SOL)).toBeHidden();
});

test('after a lost answer the list shows what has happened, and nothing is sent again', async ({ page, service }) => {
  await openOrders(page);
  // The service carries out the change, but its answer never arrives. The page has to report a
  // lost connection without claiming that the change failed.
  await service.control({ do: 'answer', method: 'PATCH', path: '/zones/id/*', cut: 'after' });
  await openEditor(page);
  await editor(page).getByLabel('Limit price', { exact: true }).fill('147.5');
  await save(page).click();
  await expect(page.getByText('The connection dropped')).toBeVisible();
  await expect(editor(page)).toContainText('147.5');
  await editor(page).getByRole('button', { name: 'Cancel' }).click();
  // The editor was left with Cancel, yet the list shows the new price: it follows the service and
  // not the outcome known to the editor.
  await expect(cardRow(page, SOL)).toContainText('147.50');

  await service.control({ do: 'answer', method: 'DELETE', path: '/orders/*', cut: 'after' });
  await askToCancel(page);
  await question(page).getByRole('button', { name: 'Cancel order' }).click();
  await expect(cardRow(page, SOL)).toBeHidden();
  // One request of each kind: a lost answer must not lead to an automatic repeat.
  expect([await sent(service, 'PATCH'), await sent(service, 'DELETE')].map(({ length }) => length)).toEqual([1, 1]);
});

test('an open editor shows a price that another device has changed, and does not change it back', async ({
  page,
  service,
}) => {
  await openOrders(page);
  await openEditor(page);
  // Requests made with the page's token, but past its code, play the other device. They reach the
  // same service and so appear in the same log.
  const token = await page.evaluate(() => JSON.parse(sessionStorage.getItem('cv.auth') ?? '{}').state.accessToken);
  const headers = { Authorization: `Bearer ${token}` };
  const { data: orders } = await (await page.request.get('/api/v1/orders?status=pending', { headers })).json();
  // Orders carry their price as a string, so it is compared as text.
  const { id } = orders.find(({ price }: Order) => price === '148.46');
  await page.request.patch(`/api/v1/zones/id/${id}`, { headers, data: { entry: 147 } });
  await expect(editor(page).getByLabel('Limit price')).toHaveValue('147');
  await editor(page).getByLabel('SL', { exact: true }).fill('143');
  await save(page).click();
  await expect(editor(page)).toBeHidden();
  // The first entry is the other device's. The second comes from the editor and holds only the
  // stop: had it also sent the price it was opened with, 148.46 would have overwritten 147.
  expect((await sent(service, 'PATCH')).map(({ body }) => body)).toEqual([{ entry: 147 }, { sl: 143 }]);
});

test('an order that fills while it is being changed can no longer be saved', async ({ page, service }) => {
  await openOrders(page);
  await openEditor(page);
  await editor(page).getByLabel('SL', { exact: true }).fill('143');
  // Falls below the limit of 148.46 and fills the order while the editor holds an unsaved change.
  await service.control({ do: 'setPrice', symbol: 'SOLUSDT', price: 148.3 });
  await expect(editor(page)).toContainText('This order is no longer open');
  await expect(save(page)).toBeDisabled();
  await page.keyboard.press('Enter');
  expect(await sent(service, 'PATCH')).toEqual([]);
});

test('a dismissed notice stays away, the others stay, and an exchange’s words remain plain text', async ({
  page,
  service,
}) => {
  // Six notices for five places: dismissing A must bring up F instead of leaving a gap. The reason
  // `__proto__` is a name that a plain lookup finds on ordinary objects, although no text belongs
  // to it. The quotation contains markup and template signs, which have to appear letter by
  // letter.
  const limits = ['a', 'b', 'c', 'd', 'e', 'f'].map((id) => ({
    id,
    pair: `${id.toUpperCase()}USDT`,
    exchange: 'bybit',
    pasang_gagal_n: 5,
    pasang_gagal_sebab: id === 'a' ? 'saldo' : '__proto__',
    pasang_gagal_kutipan: '<img src=x onerror=alert(1)> $t(ui.retry) {{pair}}',
  }));
  await service.control({
    do: 'answer',
    method: 'GET',
    path: '/orders/rejected-limits',
    status: 200,
    body: { data: limits },
    times: 50,
  });
  await openOrders(page);
  const notices = positionsCard(page).getByRole('status').filter({ hasText: 'was given up' });
  await expect(notices).toHaveCount(5);
  await expect(notices.first()).toContainText('There is not enough free balance on Bybit. Add to');
  await expect(notices.nth(1)).toContainText('“<img src=x onerror=alert(1)> $t(ui.retry) {{pair}}”');
  await positionsCard(page).getByRole('button', { name: 'Dismiss the notice on AUSDT' }).click();
  await expect(notices).toHaveCount(5);
  await expect(notices.last()).toContainText('FUSDT');
  // The service still reports all six after the reload. B in first place shows that the dismissal
  // of A was remembered beyond the page's own life.
  await page.reload();
  await positionsCard(page)
    .getByRole('tab', { name: /^Open orders/ })
    .click();
  await expect(notices.first()).toContainText('BUSDT');
});
