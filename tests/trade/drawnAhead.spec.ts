/*
 * Checks that drawing the trade tab in advance goes unnoticed: it sends nothing, and a later visit
 * shows no old price, pair or form. The tests open another tab, let `rest` wait for the drawing,
 * and then go to the trade tab in various ways. `requestsTo` reads the service's log, where
 * `/profile/risk-overrides` serves as the sign that the tab has really been opened.
 */
import type { Page } from '@playwright/test';
import { expect, holdBack, type Service, screenOf, signIn, test } from '#tests/fixtures';
import { runAhead } from '#tests/testClock';
import { openTrade, orderPanel } from '#tests/tradePage';

const execute = (page: Page) => orderPanel(page).getByRole('button', { name: /^Market Long/ });
const entryPrice = (page: Page) => orderPanel(page).locator('.kv', { hasText: 'Entry price' }).locator('dd');
const tabLink = (page: Page, name: string) => page.getByRole('banner').getByRole('link', { name });
const requestsTo = async (service: Service, path: string) =>
  (await service.log()).filter((request) => request.path.startsWith(path));

/** Waits until everything that can be drawn ahead is drawn. */
async function rest(page: Page): Promise<void> {
  await page.waitForFunction(() => performance.getEntriesByType('resource').some(({ name }) => /ChartCard/.test(name)));
  // The drawing leaves nothing in the page to wait for, hence a fixed pause. After an earlier
  // visit the chart's code may already be listed above, and then this pause is the whole wait.
  await page.waitForTimeout(1000);
}

test('the trade tab is drawn ahead of its visit, but sends no request and is not in the page', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Alerts');
  await rest(page);
  await expect(page.locator('.order-panel, .chart-card')).toHaveCount(0);
  expect(await requestsTo(service, '/profile/risk-overrides')).toEqual([]);
  await tabLink(page, 'Trade').click();
  await expect(execute(page)).toBeVisible();
  // None before the click and exactly one after it: the visit itself sends the request, and sends
  // it once.
  await expect.poll(() => requestsTo(service, '/profile/risk-overrides')).toHaveLength(1);
});

test('a press that does not become a click changes nothing', async ({ page, service }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Alerts');
  await rest(page);
  await tabLink(page, 'Trade').hover();
  await page.mouse.down();
  // The press alone already puts the panel into the page, though hidden. Both checks are needed,
  // as a missing panel would count as hidden, too.
  await expect(page.locator('.order-panel')).toHaveCount(1);
  await expect(page.locator('.order-panel')).toBeHidden();
  await page.mouse.move(700, 500);
  await page.mouse.up();
  await expect(screenOf(page, 'Alerts')).toBeVisible();
  expect(await requestsTo(service, '/profile/risk-overrides')).toEqual([]);
  // The abandoned press must not get in the way of another tab, nor of opening the trade tab later
  // by key, without a mouse press before it.
  await tabLink(page, 'News').click();
  await expect(screenOf(page, 'News')).toBeVisible();
  await tabLink(page, 'Trade').focus();
  await page.keyboard.press('Enter');
  await expect(execute(page)).toBeVisible();
});

test('on a phone the navigation stays under the finger that opens the trade tab', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signIn(page, 'trader', { language: 'en' });
  // The address that the order panel over the chart leads to the playbooks with.
  await page.goto('/?tab=Journal&panel=chart&jperiod=plan');
  await rest(page);
  // A click needs press and release on the same button. If the navigation shifted on the press,
  // the release would miss it and the tab would not open.
  await page.locator('.bottom-nav').getByRole('button', { name: 'Trade' }).click();
  await expect(screenOf(page, 'Trade')).toBeVisible();
});

test('the trade tab opens as new, with the outcome of the order that was sent before it was left', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade');
  // Choosing a stop makes the final check meaningful: the panel asks for one again only if this
  // choice is gone.
  await orderPanel(page).getByRole('combobox', { name: 'How the stop loss is set' }).click();
  await page.getByRole('option', { name: 'ATR 1.0×' }).click();
  await orderPanel(page).getByRole('switch', { name: 'Manual' }).click();
  // The slow answer gives the test time to leave the tab while the order is still under way.
  await service.control({ do: 'answer', method: 'POST', path: '/trade/place', delayMs: 2000 });
  await execute(page).click();
  await page
    .getByRole('dialog', { name: /^Place / })
    .getByRole('button', { name: /^Send order/ })
    .click();
  await expect.poll(() => requestsTo(service, '/trade/place')).toHaveLength(1);
  await tabLink(page, 'News').click();
  await expect(page.getByText('BTCUSDT order confirmed').first()).toBeVisible();
  await rest(page);

  await tabLink(page, 'Trade').click();
  await expect(orderPanel(page).getByText('Set a stop loss first.')).toBeVisible();
  expect(await requestsTo(service, '/trade/place')).toHaveLength(1);
});

test('the trade tab does not open with the price that was known when it was drawn ahead', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade');
  await expect(entryPrice(page)).toHaveText(/\d/);
  await tabLink(page, 'News').click();
  await rest(page);
  await page.evaluate(runAhead, 10 * 60_000);
  // Held back before the visit, since a quick answer would fill in a fresh price and hide whether
  // an old one had been shown.
  const letPricesCome = await holdBack(page, /markets\/pair\//);
  await tabLink(page, 'Trade').click();
  await expect(execute(page)).toBeVisible();
  // Reads once and does not retry, so an old price that appears only at first still fails the
  // test.
  expect(await entryPrice(page).textContent()).toBe('—');
  letPricesCome();
  await expect(entryPrice(page)).toHaveText(/\d/);
});

test('Back leads to the pair in the address, whichever the trade tab was drawn ahead with', async ({
  page,
  service,
}) => {
  await openTrade(page, 'SOLUSDT');
  await expect(execute(page)).toHaveText(/SOLUSDT/);
  await tabLink(page, 'News').click();
  await rest(page);
  await page.goBack();
  await expect(execute(page)).toHaveText(/SOLUSDT/);
  await expect(page.getByRole('region', { name: 'Market figures of SOLUSDT' })).toBeVisible();
  // BTCUSDT is the pair of a trade tab opened without one in its address. Going back must not load
  // its candles on the way to SOLUSDT.
  expect(await requestsTo(service, '/markets/candles?symbol=BTCUSDT')).toEqual([]);
});
