/*
 * Drives the order panel in a browser and compares what the user sees with what reached the
 * service, read back from its request log. Most tests open the panel as a trader and set a stop,
 * which enables the execute button. From there an order takes two presses: the execute button
 * opens a question, and the send button inside it posts the order. A refusal, a delay or a missing
 * price is scripted through `service.control` before the step that has to meet it.
 */
import type { Page } from '@playwright/test';
import { expect, type Service, signIn, test } from './fixtures';

const panel = (page: Page) => page.getByRole('region', { name: 'Order panel' });
/**
 * Anchored and case-sensitive, so neither “Replace the limit order?” nor “Sign in again to
 * continue” matches.
 */
const question = (page: Page) => page.getByRole('dialog', { name: /^Place / });
const sendButton = (page: Page) => question(page).getByRole('button', { name: /^Send order/ });
/**
 * Matches both order types and sides, so the same locator still works after a switch to the Limit
 * tab.
 */
const executeButton = (page: Page) => panel(page).getByRole('button', { name: /^(Market|Limit) (Long|Short)/ });

/**
 * Refused attempts count too, which the test of two attempts relies on.
 */
const sentOrders = async (service: Service) =>
  (await service.log()).filter(({ method, path }) => method === 'POST' && path === '/trade/place');

async function openPanel(page: Page, pair = 'AVAXUSDT'): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(`/?tab=Trade&pair=${pair}`);
  // This hint proves that the panel has rendered and has no stop yet, which is where `planLong`
  // starts from.
  await expect(panel(page).getByText('Set a stop loss first.')).toBeVisible({ timeout: 15_000 });
}

/** A stop at one average range, and the size from the risk. */
async function planLong(page: Page): Promise<void> {
  await panel(page).getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await panel(page).getByRole('switch', { name: 'Manual' }).click();
  await expect(executeButton(page)).toBeEnabled();
}

test('what is confirmed is what is sent, once, however often it is clicked', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  // The second click must not confirm or close the question: the rows are read from it next, and
  // the log is counted at the end.
  await executeButton(page).dblclick();
  const row = (name: string) => question(page).locator('.kv', { hasText: name }).locator('dd');
  await expect(row('Side')).toHaveText('LONG');
  await expect(row('Size')).toContainText(/^[\d.]+ AVAX$/);
  // Read before sending, because the question is gone afterwards.
  const [size, stop] = [await row('Size').innerText(), await row('Stop loss').innerText()];

  // The delay keeps the first request unanswered while the other two clicks of the triple click
  // arrive, so an unguarded button would send more than one order.
  await service.control({ do: 'answer', method: 'POST', path: '/trade/place', delayMs: 700 });
  await sendButton(page).click({ clickCount: 3 });
  await expect(question(page)).toBeHidden();
  await expect(page.getByText('The exchange has the AVAXUSDT order').first()).toBeVisible();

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
  // `body` has no known shape, hence the narrowing. If 12.3 AVAX is shown, a sent 12.34 differs by
  // 0.04 and passes, while 12.5 differs by 0.2 and fails.
  const qty = typeof body === 'object' && body && 'qty' in body ? Number(body.qty) : 0;
  expect(Math.abs(qty - Number.parseFloat(size)), 'to the exchange’s step').toBeLessThan(0.11);
});

test('an order that the service refuses says why, and the next try is another attempt', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  // The sentence expected in the alert takes its 2 and 1 from `req_qty` and `max_qty`.
  const error = { code: 'RISK_CAP_EXCEEDED', message: 'x', details: { risk_pct: 0.01, req_qty: 2, max_qty: 1 } };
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
  // The refusal closes the question, and its reason appears once the question is opened again.
  await executeButton(page).click();
  await expect(question(page).getByRole('alert')).toContainText('Reduce the size from 2 to 1.');
  await sendButton(page).click();
  await expect(page.getByText('The exchange has the AVAXUSDT order').first()).toBeVisible();
  // Takes the first `trd_…` id from each body, wherever the field sits. A retry that reused its id
  // would leave one entry in the set instead of two.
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

  await executeButton(page).click();
  await expect(question(page)).toBeVisible();
  // The new question must carry nothing over from the refusal that led to the sign-in.
  await expect(question(page)).not.toContainText('Sign in again');
  await sendButton(page).click();
  await expect(page.getByText('The exchange has the AVAXUSDT order').first()).toBeVisible();
});

test('a limit order asks before it replaces one that waits', async ({ page, service }) => {
  await openPanel(page);
  await planLong(page);
  await panel(page).getByRole('tab', { name: 'Limit' }).click();
  const limit = panel(page).getByLabel('Limit price');
  const market = Number(await limit.inputValue());
  // Also catches an empty field, which `Number` turns into 0.
  expect(market).toBeGreaterThan(0);
  const place = async (price: string) => {
    await limit.fill(price);
    await limit.press('Tab');
    await expect(executeButton(page)).toBeEnabled();
    await executeButton(page).click();
    await sendButton(page).click();
  };
  // A long limit below the market waits instead of filling. At a market price of 20, the first
  // order asks 19.40 and the second 19.60.
  await place((market * 0.97).toFixed(2));
  await expect(question(page)).toBeHidden();
  await expect(page.getByText('The exchange has the AVAXUSDT order').first()).toBeVisible();
  await page.waitForTimeout(600);

  const better = (market * 0.98).toFixed(2);
  await place(better);
  const replace = page.getByRole('dialog', { name: 'Replace the limit order?' });
  // `Number` drops trailing zeros, so 19.60 is looked for as 19.6.
  await expect(replace).toContainText(String(Number(better)));
  await replace.getByRole('button', { name: 'Cancel' }).click();
  await expect(question(page), 'declining leaves the order as it was').toBeVisible();
  expect(await sentOrders(service)).toHaveLength(1);
  await sendButton(page).click();
  await replace.getByRole('button', { name: 'Replace' }).click();
  // Polled, because the request may reach the log only after the click has returned.
  await expect.poll(async () => (await sentOrders(service)).length).toBe(2);
});

test('without a price nothing can be sent, and the panel says so', async ({ page, service }) => {
  // Set before the page opens, and for 100 requests, so that no retry brings in a price during the
  // wait.
  await service.control({ do: 'answer', method: 'GET', path: '/markets/pair/*', status: 502, times: 100 });
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade&pair=AVAXUSDT');
  await expect(panel(page).getByText('This pair has no price yet, so nothing can be sent.')).toBeVisible({
    timeout: 20_000,
  });
  await expect(executeButton(page)).toBeDisabled();
});
