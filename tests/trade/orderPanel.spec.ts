/*
 * Takes the order panel from plan to sent order, and judges by the requests that reach the service
 * as well as by what the page says. `openPanel` brings up a pair without a stop, `planLong`
 * completes the plan, `executeButton` opens the question and `sendButton` inside it sends the
 * order. Prepared answers and held-back prices must be in place before the press they are meant
 * for. `sentOrders` then shows whether an order left the page, how often and with which values.
 */
import type { Page } from '@playwright/test';
import { expect, holdBack, isUncovered, NOWHERE, restHand, signIn, test } from '#tests/fixtures';
import { runAhead } from '#tests/testClock';
import { openTrade, orderPanel, sentOrders } from '#tests/tradePage';

const question = (page: Page) => page.getByRole('dialog', { name: /^Place / });
const sendButton = (page: Page) => question(page).getByRole('button', { name: /^Send order/ });
const entryPrice = (page: Page) => orderPanel(page).locator('.kv', { hasText: 'Entry price' }).locator('dd');
/**
 * Matches each of the four labels, so the same locator holds after a test has switched to Limit or
 * to another pair.
 */
const executeButton = (page: Page) => orderPanel(page).getByRole('button', { name: /^(Market|Limit) (Long|Short)/ });

async function openPanel(page: Page, pair = 'AVAXUSDT'): Promise<void> {
  await openTrade(page, pair);
  // Shows that the panel has loaded and has no stop yet, the state from which `planLong` starts.
  await expect(orderPanel(page).getByText('Set a stop loss first.')).toBeVisible();
}

/** Plans an order with a stop at one average range, and its size from the risk. */
async function planLong(page: Page): Promise<void> {
  await orderPanel(page).getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await orderPanel(page).getByRole('switch', { name: 'Manual' }).click();
  // The button is enabled only for a complete plan, so callers can go on to press it.
  await expect(executeButton(page)).toBeEnabled();
}

test('in a low window the message about an order leaves the button for the next one free', async ({ page }) => {
  await page.setViewportSize({ width: 1366, height: 560 });
  await openPanel(page);
  await planLong(page);
  await executeButton(page).click();
  await sendButton(page).click();
  await expect(page.locator('.toast', { hasText: 'AVAXUSDT order confirmed' })).toBeVisible();
  // The scrim of the closing question would itself cover the button. It has to be gone first,
  // because the next check looks once and does not retry.
  await expect(page.locator('.scrim')).toBeHidden();
  expect(await isUncovered(executeButton(page))).toBe(true);
});

test('an order is sent as it was confirmed, once, however often it is clicked', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  // The second click may come when the question is already open. It must neither close the
  // question nor answer it, as the rows are read from it next.
  await executeButton(page).dblclick();
  const row = (name: string) => question(page).locator('.kv', { hasText: name }).locator('dd');
  await expect(row('Side')).toHaveText('LONG');
  await expect(row('Size')).toContainText(/^[\d.]+ AVAX$/);
  // Read before sending, because the question and its rows disappear with the press. The texts are
  // then compared with the body of the request.
  const [size, stop] = [await row('Size').innerText(), await row('Stop loss').innerText()];

  // Keeps the first request unanswered while the second and third click arrive. With an instant
  // answer, the test could not tell a guarded button from a fast one.
  await service.control({ do: 'answer', method: 'POST', path: '/trade/place', delayMs: 700 });
  await sendButton(page).click({ clickCount: 3 });
  await expect(question(page)).toBeHidden();
  await expect(page.getByText('AVAXUSDT order confirmed').first()).toBeVisible();

  const orders = await sentOrders(service);
  expect(orders).toHaveLength(1);
  expect(orders[0]?.body).toMatchObject({
    pair: 'AVAXUSDT',
    direction: 'long',
    type: 'market',
    tf: '15m',
    sl_price: stop,
  });
  const body = orders[0]?.body;
  // The body is of unknown shape. A missing `qty` becomes 0, which is off by the whole size and
  // fails the comparison below.
  const qty = typeof body === 'object' && body && 'qty' in body ? Number(body.qty) : 0;
  // The quantity sent may differ from the one shown by a step of 0.1: for 12.3 AVAX, 12.2 and 12.4
  // pass and 12.5 fails. The extra 0.01 absorbs the inexact subtraction of decimals.
  expect(Math.abs(qty - Number.parseFloat(size)), 'to the exchange’s step').toBeLessThan(0.11);
});

test('a refused order says why, and the next try is another attempt', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  // The sentence expected below is built from these figures: `risk_pct` 0.01 becomes 1%,
  // `cap_risk_usdt` 10 becomes $10, and the order is to go from `req_qty` 2 to `max_qty` 1. The
  // service's own `message` is in another language and is not what the user should read.
  const details = { risk_pct: 0.01, req_qty: 2, max_qty: 1, req_risk_usdt: 20.5, cap_risk_usdt: 10 };
  const error = { code: 'RISK_CAP_EXCEEDED', message: 'Risiko order melewati batas.', details };
  await service.control({
    do: 'answer',
    method: 'POST',
    path: '/trade/place',
    status: 422,
    body: { detail: { error } },
  });
  await executeButton(page).click();
  await sendButton(page).click();
  await expect(question(page)).toBeHidden();
  const why = '$20.5, is above the 1% limit ($10). Move the stop loss closer, or reduce the order from 2 to 1.';
  await expect(page.locator('.toast', { hasText: 'ORDER FAILED' })).toContainText(why);
  await executeButton(page).click();
  // The toast belongs to the failed attempt. The reason must also stand in the next question,
  // where the user decides whether to send the same plan again.
  await expect(question(page).getByRole('alert')).toContainText(why);
  await restHand(page);
  await sendButton(page).click();
  await expect(page.getByText('AVAXUSDT order confirmed').first()).toBeVisible();
  // Looks for the attempt's id anywhere in the body. The log holds the refused request and the
  // accepted one; if both carried the same id, the set would have one member instead of two.
  const ids = (await sentOrders(service)).map(({ body }) => JSON.stringify(body).match(/trd_\w+/)?.[0]);
  expect(new Set(ids).size).toBe(2);
});

test('an order can be sent right after its user has signed in again', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  const body = { detail: { error: { code: 'REAUTH_REQUIRED', message: '' } } };
  await service.control({ do: 'answer', method: 'POST', path: '/trade/place', status: 403, body });
  await executeButton(page).click();
  await sendButton(page).click();
  const signInAgain = page.getByRole('dialog', { name: 'Sign in again to continue' });
  await signInAgain.getByLabel('Password').fill('corvane-demo');
  await signInAgain.getByRole('button', { name: 'Sign in again' }).click();
  await expect(signInAgain).toBeHidden();

  // The user starts again from the panel with the plan still in place. The new question must not
  // repeat the demand to sign in, which has been met.
  await executeButton(page).click();
  await expect(question(page)).toBeVisible();
  await expect(question(page)).not.toContainText('Sign in again');
  await sendButton(page).click();
  await expect(page.getByText('AVAXUSDT order confirmed').first()).toBeVisible();
});

test('a limit order asks before it replaces a waiting one', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  await orderPanel(page).getByRole('tab', { name: 'Limit' }).click();
  const limit = orderPanel(page).getByLabel('Limit price');
  // The field comes filled in. Its value serves as the base for limits that lie below the market,
  // where a long has to wait instead of filling at once.
  const market = Number(await limit.inputValue());
  expect(market).toBeGreaterThan(0);
  const place = async (price: string) => {
    await limit.fill(price);
    // Leaves the field, as a user would, before the button is expected to accept the new price.
    await limit.press('Tab');
    await expect(executeButton(page)).toBeEnabled();
    await executeButton(page).click();
    await sendButton(page).click();
  };
  await place((market * 0.97).toFixed(2));
  await expect(question(page)).toBeHidden();
  await expect(page.getByText('AVAXUSDT order confirmed').first()).toBeVisible();
  await restHand(page);

  const better = (market * 0.98).toFixed(2);
  await place(better);
  await expect(page.getByTitle('Remove the New SL line'), 'the waiting order has one, too').toBeVisible();
  const replace = page.getByRole('dialog', { name: 'Replace the limit order?' });
  // Drops trailing zeros: 29.40 is looked for as 29.4, which is found in either spelling.
  await expect(replace).toContainText(String(Number(better)));
  await replace.getByRole('button', { name: 'Cancel' }).click();
  await expect(question(page), 'declining leaves the order as it was').toBeVisible();
  // Only the first order has been sent so far. The second one waits for the answer about
  // replacing, so declining costs nothing and the same question can be sent again below.
  expect(await sentOrders(service)).toHaveLength(1);
  await sendButton(page).click();
  await replace.getByRole('button', { name: 'Replace' }).click();
  await expect.poll(async () => (await sentOrders(service)).length).toBe(2);
});

test('an order with an unclear number is not sent, nor with the number before it', async ({ page }) => {
  await openPanel(page);
  const entry = Number(
    await orderPanel(page).locator('.guide .kv', { hasText: 'Entry' }).locator('dd').first().innerText(),
  );
  // The rows run on one panel and build on each other: the stop from the first row stays set while
  // the target and the quantity are tried.
  for (const [name, before, why] of [
    ['SL price', (entry * 0.95).toFixed(2), 'A price is unclear.'],
    ['TP price', (entry * 1.1).toFixed(2), 'A price is unclear.'],
    ['Quantity', '2', 'The quantity must be a number above 0.'],
  ] as const) {
    const field = orderPanel(page).getByLabel(name, { exact: true });
    await field.fill(before);
    if (name !== 'SL price') await expect(executeButton(page)).toBeEnabled();
    // This may mean 65 or 65000. The field must keep the text as typed, even after it loses the
    // focus, and the panel must not fall back on the valid number from before.
    await field.fill('65,000');
    await field.blur();
    await expect(field).toHaveValue('65,000');
    await expect(field).toHaveAccessibleDescription(/^“65,000” is unclear/);
    await expect(orderPanel(page).getByText(why)).toBeVisible();
    await expect(executeButton(page)).toBeDisabled();
    await field.fill(before);
    await expect(executeButton(page)).toBeEnabled();
    await field.press('ArrowUp');
    // The ratio bounds one key press: from a quantity of 2, a step to 2.1 gives 1.05 and passes,
    // while a step to 3 gives 1.5 and fails.
    const moved = Number(await field.inputValue()) / Number(before);
    expect(moved, 'a key that was hit by accident does no harm').toBeGreaterThan(1);
    expect(moved).toBeLessThan(1.1);
  }
});

test('neither a late preview nor a new price changes a confirmed order', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  await orderPanel(page).getByRole('tab', { name: 'Limit' }).click();
  await expect(executeButton(page)).toBeEnabled();
  // Previews fail for the rest of the test, and the question must still let the order be sent.
  await service.control({ do: 'answer', method: 'POST', path: '/trade/preview', status: 502, times: 1000 });
  await executeButton(page).click();
  const row = (name: string) => question(page).locator('.kv', { hasText: name }).locator('dd');
  await expect(sendButton(page)).toBeEnabled();
  // The text as the user has read it. The request must carry exactly this price, although the
  // market moves 3 % before the press.
  const confirmed = await row('Entry').innerText();
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: Number(confirmed) * 1.03 });
  // Waits for two answers, so that the first one has been rendered.
  for (const _ of [1, 2]) await page.waitForResponse(/markets\/pair\/AVAXUSDT/);
  await sendButton(page).click();
  await expect.poll(async () => (await sentOrders(service)).length).toBe(1);
  expect(await sentOrders(service)).toMatchObject([{ body: { price: confirmed } }]);
});

test('a market order has to be confirmed again if the price has moved too far', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  await executeButton(page).click();
  // A locator is looked up anew at each use, so this one also reads the second question further
  // down.
  const entry = question(page).locator('.kv', { hasText: 'Entry' }).locator('dd');
  const price = Number(await entry.innerText());
  // A trial click waits until the button can be pressed but does not press it. The real press
  // later then comes without delay.
  await sendButton(page).click({ trial: true });
  // Keeps the panel's own polls back, so that it still has the old price.
  const letPricesCome = await holdBack(page, /markets\/pair/);
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: price * 1.03 });
  // The strip receives the new price although the panel's requests are held back, so the page can
  // notice the difference. From 30 the price goes to 30.9, and the test waits for more than 30.6.
  await expect
    .poll(async () => Number(await page.locator('.pair-strip .last').innerText()))
    .toBeGreaterThan(price * 1.02);
  await sendButton(page).click();
  await expect(page.getByText('The price has moved too far meanwhile.')).toBeVisible();
  await expect(question(page)).toBeHidden();
  expect(await sentOrders(service)).toEqual([]);

  letPricesCome();
  // The panel has to show the new price before the next press, or the second question would be
  // about the old one again.
  await expect.poll(async () => Number(await entryPrice(page).innerText())).toBeGreaterThan(price * 1.02);
  await executeButton(page).click();
  expect(Number(await entry.innerText()) / price).toBeGreaterThan(1.02);
  await sendButton(page).click();
  await expect.poll(async () => (await sentOrders(service)).length).toBe(1);
});

test('an order goes to the exchange on which it was confirmed, or is not sent', async ({ page, context, service }) => {
  await openPanel(page);
  await planLong(page);
  await executeButton(page).click();
  // The question names the exchange, so the confirmation is good for that one only.
  await expect(question(page)).toContainText('BYBIT');

  const other = await context.newPage();
  await signIn(other, 'trader');
  await other.goto(NOWHERE);
  await other.getByRole('button', { name: /Bybit$/ }).click();
  await other.locator('.exchange-choice').getByText('Binance').click();
  await expect(other.getByRole('button', { name: /Binance$/ })).toBeVisible();
  // As if the user returned to the window: in tests every page believes to be in front.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await expect(page.getByText('You trade on Binance now.')).toBeVisible();
  await expect(question(page)).toBeHidden();
  expect(await sentOrders(service)).toEqual([]);
});

// The two cases differ in what can be known. After a lost answer the order may exist, so the
// message has to leave that open; a 429 is a plain refusal and may be called a failure.
for (const [what, answer, told] of [
  ['an answer that is lost', { cut: 'after' }, 'MAY still have gone through'],
  ['too many requests', { status: 429, body: '' }, 'ORDER FAILED'],
] as const) {
  test(`${what}: the order is not sent again, and not called done`, async ({ page, service }) => {
    await openPanel(page);
    await planLong(page);
    await service.control({ do: 'answer', method: 'POST', path: '/trade/place', ...answer });
    await executeButton(page).click();
    await sendButton(page).click();
    await expect(page.getByText(told).first()).toBeVisible();
    await expect(page.getByText('AVAXUSDT order confirmed')).toHaveCount(0);
    await expect(executeButton(page)).toBeEnabled();
    // Counted last, when the panel is ready for another order, so that a repeat sent in the
    // meantime would be in the log.
    expect(await sentOrders(service)).toHaveLength(1);
  });
}

test('an order that is being sent leaves nothing behind for the next user', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  // Long enough to sign out while the order is still under way.
  await service.control({ do: 'answer', method: 'POST', path: '/trade/place', delayMs: 3000 });
  await executeButton(page).click();
  await sendButton(page).click();
  await expect(question(page)).toBeHidden();
  await page.getByRole('button', { name: 'Account', exact: true }).click();
  await page.getByRole('menuitem', { name: 'Sign out' }).click();
  await expect(page).toHaveURL(/login/);
  // Waits until the service has answered. Checked any sooner, the missing toast would prove
  // nothing, because there would be no outcome to announce yet.
  await expect.poll(async () => (await sentOrders(service))[0]?.status).toBe(200);
  await expect(page.locator('.toast', { hasText: 'AVAXUSDT' })).toHaveCount(0);
});

test('without a price nothing can be sent, and the panel says so', async ({ page, service }) => {
  // Set before the page opens, so that not even the first request for a price succeeds.
  await service.control({ do: 'answer', method: 'GET', path: '/markets/pair/*', status: 502, times: 100 });
  await openTrade(page, 'AVAXUSDT');
  await expect(orderPanel(page).getByText('No current price is coming in, so nothing can be sent.')).toBeVisible();
  await expect(executeButton(page)).toBeDisabled();
});

test('a press right after the device wakes up sends no order from before the sleep', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  await executeButton(page).click();
  // Places the pointer beforehand. The raw press below then comes at once, without the waiting and
  // checking that `click` does first.
  await sendButton(page).hover();
  await restHand(page);
  // No fresh price may arrive after the jump, so the press meets the page just as it was before
  // the sleep.
  const letPricesCome = await holdBack(page, /markets\/pair/);
  await page.evaluate(runAhead, 60 * 60_000);
  await page.mouse.down();
  await page.mouse.up();
  await expect(page.getByText('The order was held up for too long')).toBeVisible();
  letPricesCome();
  await expect(executeButton(page)).toBeEnabled();
  // Presses the same spot again, now that prices are back and the panel would accept an order.
  // This must not open a new question or send anything.
  await page.mouse.down();
  await page.mouse.up();
  await expect(question(page)).toBeHidden();
  expect(await sentOrders(service)).toEqual([]);
});

test('after a sleep no order is sized with the price from before it', async ({ page }) => {
  await openPanel(page);
  const openEther = page.getByRole('button', { name: 'Open the ETHUSDT chart' });
  // The list has to be there before the clock jumps, so that what the page knows about ETHUSDT
  // dates from before the sleep.
  await expect(openEther).toBeVisible();
  await page.evaluate(runAhead, 30 * 60_000);
  // The watchlist is held back along with the pair, as it could supply a fresh price, too.
  const letPricesCome = await holdBack(page, /watchlist|markets\/pair/);
  await openEther.click();
  await expect(executeButton(page)).toHaveText(/ETHUSDT/);
  await expect(entryPrice(page)).toHaveText('—');
  letPricesCome();
  await expect(entryPrice(page)).toHaveText(/\d/);
});
