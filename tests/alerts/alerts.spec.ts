/*
 * Runs the alerts screen in a browser against a service whose prices, clock and answers the tests
 * control. Most tests sign in, open the tab, change something through the page or the service, and
 * then check both what is shown and what the service holds. Prices are set relative to the current
 * one, so the tests don't depend on its value.
 */
import type { Page } from '@playwright/test';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import { sampleAlert } from '#records/sampleAlert';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { callAs, expect, restHand, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

const PAIR = 'DOTUSDT';
/** Every generated headline contains one of these. */
const WORDS = 'behind, stood';

/**
 * A function and not a fixed locator, since each test has its own page.
 */
const dialog = (page: Page) => page.getByRole('dialog', { name: 'New alert rule' });

/**
 * Creates one rule through the dialog and returns once it has closed, so calls can follow one
 * another. The keys of fields are the labels of the inputs, which differ by kind.
 */
async function make(page: Page, kind: string, fields: Readonly<Record<string, string>>): Promise<void> {
  await page.getByRole('button', { name: '+ New rule' }).click();
  // Dialogs ignore presses at first.
  await expect(dialog(page)).not.toHaveAttribute('data-deaf');
  // Names match by part unless exact is set. Force skips Playwright's checks that the radio itself
  // is visible and can take the press.
  await dialog(page).getByRole('radio', { name: kind, exact: true }).check({ force: true });
  await dialog(page).getByLabel('Pair').fill('dot');
  // Typing dot must have led to the full pair before the other fields are filled in.
  await expect(dialog(page).getByText(`${PAIR} · bybit`)).toBeVisible();
  for (const [name, text] of Object.entries(fields)) await dialog(page).getByLabel(name).fill(text);
  // A double click must create one alert only.
  await dialog(page).getByRole('button', { name: 'Create rule' }).dblclick();
  await expect(dialog(page)).toHaveCount(0);
  await restHand(page);
}

test('alerts of every kind trigger, and appear in the inbox, the list and the history', async ({ page, service }) => {
  await signIn(page, 'admin', { language: 'en' });
  await page.goto('/?tab=Alerts');
  await expect(page.getByText('No rules yet')).toBeVisible();
  const price = Number((await callAs(page, `GET /markets/pair/${PAIR}`)).last_price);
  // The price raised by a percentage, as text with four decimals: from a price of 7, 5 gives
  // 7.3500.
  const above = (percent: number) => (price * (1 + percent / 100)).toFixed(4);

  // The targets are chosen so that one jump of 6.5% sets off all three price rules: it passes 5%,
  // ends about 0.47% from the target at 6%, and lies between 6% and 7%. The news rule depends on
  // headlines instead.
  await make(page, 'Price', { 'Target price': above(5) });
  await make(page, 'Proximity', { 'Target price': above(6), 'Distance to the target': '1' });
  await make(page, 'Zone watch', { 'Upper bound': above(6), 'Lower bound': above(7) });
  await make(page, 'News', { Keywords: WORDS });
  const rules = page.getByRole('table', { name: 'Your rules' });
  // One row for each of the four alerts, and one for the head.
  await expect(rules.getByRole('row')).toHaveCount(5);
  await expect(rules.getByText('Price approaches the zone · Price touches the first line')).toBeVisible();

  await service.control({ do: 'setPrice', symbol: PAIR, price: price * 1.065 });
  // Two hours pass on the service's clock, not in real time. The price has to be set first, so
  // that the rules are checked against it.
  await service.control({ do: 'moveClock', ms: 2 * 3_600_000 });
  const fired = page.getByRole('table', { name: 'Fired alerts' });
  for (const message of ['The price has reached', 'The price is within 1%', 'touched the zone'])
    await expect(fired.getByRole('row', { name: message }).first()).toBeVisible();

  // Asks the service itself, as the page could show a row twice or miss one. Each alert listed
  // must have fired exactly once, although the price stayed up for two hours.
  const counts = (await callAs(page, 'GET /alerts')).items.map((alert: { fired_count: number }) => alert.fired_count);
  expect(counts).toEqual([1, 1, 1]);

  // The price alert is switched off now, and shows how the price got there.
  await fired.getByRole('row', { name: 'The price has reached' }).getByRole('cell').last().click();
  await expect(fired.getByRole('img', { name: /Price → target convergence/ })).toBeVisible();
  await page.getByRole('button', { name: /unread notification/ }).click();
  await expect(page.getByText('Proximity alert').first()).toBeVisible();
  await page.keyboard.press('Escape');
  // After a reload the page has to fetch the rules again, so the switch shows what the service
  // stored.
  await page.reload();
  await expect(rules.getByRole('switch', { name: /^Watch DOTUSDT above/ })).not.toBeChecked();
});

test('an alert that triggers while it is edited keeps the typed values', async ({ page, service }) => {
  await signIn(page, 'admin', { language: 'en' });
  const price = Number((await callAs(page, `GET /markets/pair/${PAIR}`)).last_price);
  const terms = { type: 'price', pair: PAIR, exchange: 'bybit', direction: 'above' };
  // Created through the service, since this test is about editing only. The target is 5% up, and
  // the later jump of 10% passes it.
  await callAs(page, 'POST /alerts', { ...terms, target_price: (price * 1.05).toFixed(4) });
  await page.goto('/?tab=Alerts');
  await page.getByRole('button', { name: /^Edit/ }).click();
  const edit = page.getByRole('dialog', { name: 'Edit alert' });
  // Typed but not yet saved, so at this point 99 exists only in the dialog.
  await edit.getByLabel('Target price').fill('99');
  await service.control({ do: 'setPrice', symbol: PAIR, price: price * 1.1 });
  await service.control({ do: 'moveClock', ms: 1_000 });
  // Waits until the alert has really fired; otherwise the check of the typed value could pass
  // before anything had changed.
  await expect.poll(async () => (await callAs(page, 'GET /alerts')).items[0].fired_count).toBe(1);
  // Gives a page that refreshes its data on focus the occasion to do so, which is when typed
  // values could be overwritten.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await expect(edit.getByLabel('Target price')).toHaveValue('99');
  await edit.getByRole('button', { name: 'Save changes' }).click();
  await expect(edit).toHaveCount(0);
  const [alert] = (await callAs(page, 'GET /alerts')).items;
  // Saving must also leave the alert enabled, even though it fired in the meantime. The target is
  // compared as a number, so the service may add decimals to it.
  expect({ target: Number(alert.target_price), enabled: alert.enabled }).toEqual({ target: 99, enabled: true });
});

test("an alert's end is typed without a pause, and half of it stays when a minute ends", async ({ page, service }) => {
  await signIn(page, 'admin', { language: 'en' });
  const terms = { type: 'price', pair: PAIR, exchange: 'bybit', direction: 'above', target_price: '99' };
  await callAs(page, 'POST /alerts', terms);
  await page.goto('/?tab=Alerts');
  await page.getByRole('button', { name: /^Edit/ }).click();
  const edit = page.getByRole('dialog', { name: 'Edit alert' });
  await edit.getByRole('radio', { name: 'Until date' }).check();
  // The radio has the same label, so the last match is the date field.
  const end = edit.getByLabel('Until date').last();
  // A click near the left edge starts at the first part of the date, the month.
  await end.click({ position: { x: 16, y: 16 } });
  // Only month and day, 05 and 01. The field is left half filled while a minute passes and a new
  // price arrives.
  await page.keyboard.type('0501');
  await service.control({ do: 'moveClock', ms: 60_000 });
  await service.control({ do: 'setPrice', symbol: PAIR, price: 7 });
  // The new price on display proves that the dialog was rendered again before typing goes on.
  await expect(edit).toContainText(/now (6.9|7)/);
  // Adds the year 2027 and the time 09:00 but no AM or PM, so the browser has no complete value
  // for the field.
  await page.keyboard.type('20270900');
  await edit.getByRole('button', { name: 'Save changes' }).click();
  await expect(end, 'nothing is saved without AM or PM').toBeFocused();
  // All parts are typed in one go, month, day, year, time and AM, with no key to move between
  // them.
  await page.keyboard.type('050120270900AM');
  await expect(end).toHaveValue('2027-05-01T09:00');
});

test('a click right after a deleted alert has gone does not delete the next one', async ({ page, service }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Alerts');
  const rules = page.getByRole('table', { name: 'Your rules' }).getByRole('row');
  // Row 0 is the head, so this waits for at least three rules. One must be left to take the second
  // click.
  await expect(rules.nth(3)).toBeVisible();
  // The row stays for twice the double-click time, so the next click can't be taken for the second
  // half of a double click and ignored for that reason.
  await service.control({ do: 'answer', method: 'DELETE', path: '/alerts/*', delayMs: 2 * DOUBLE_CLICK_MS });
  // Pins the element itself. The locator would point to the next rule as soon as this one is gone.
  const first = await rules.nth(1).elementHandle();
  await rules
    .nth(1)
    .getByRole('button', { name: /^Delete/ })
    .click();
  await page.waitForFunction((row) => !row?.isConnected, first);
  // Presses where the pointer already is, now above whatever moved up. A click on a locator would
  // wait and move first, and so miss the moment.
  await page.mouse.down();
  await page.mouse.up();
  await restHand(page);
  expect((await service.log()).filter(({ method }) => method === 'DELETE')).toHaveLength(1);
});

test('only the visible ones of 200 alerts are rendered, and the last can be reached', async ({ page, service }) => {
  await signIn(page, 'trader', { language: 'en' });
  // Targets run from 1 to 200, which gives each rule a name of its own and makes the last one end
  // in 200.
  const items = Array.from({ length: 200 }, (_, i) => ({ ...sampleAlert, id: `alrt_${i}`, target_price: `${i + 1}` }));
  await service.control({ do: 'answer', method: 'GET', path: '/alerts', status: 200, body: { items }, times: 9 });
  await page.goto('/?tab=Alerts');
  const rules = page.getByRole('table', { name: 'Your rules' }).getByRole('switch');
  await expect(rules.first()).toBeVisible();
  // Far fewer switches than 200, with room for rows rendered just outside the visible part.
  expect(await rules.count()).toBeLessThan(60);
  // The wheel scrolls what is under the pointer, so it has to be over the list.
  await page.mouse.move(300, 500);
  const last = page.getByRole('switch', { name: 'Watch BTCUSDT above 200', exact: true });
  // Rows exist only near the visible part, so the last one can't be scrolled to directly. Each try
  // scrolls 4,000 px further and looks briefly, until the row appears.
  await expect(async () => {
    await page.mouse.wheel(0, 4_000);
    await expect(last).toBeVisible({ timeout: 200 });
  }).toPass();
});

test('no column of rules or history is out of sight on phones and laptops', async ({ page }) => {
  await signIn(page, 'trader', { language: 'id' });
  await page.goto('/?tab=Alerts');
  // Text of the history in Indonesian, so the tables are measured with their content in place.
  await expect(page.getByText('minggu lalu').first()).toBeVisible();
  const tables = page.locator('.alerts-screen table');
  for (const width of [360, 390, 1110, 1280]) {
    await page.setViewportSize({ width, height: 800 });
    // Compares the width of the content with that of the frame around each table; a frame of 360
    // px with 400 px of content would give 40. The expected pair of zeros also requires exactly
    // two tables.
    const hidden = await tables.evaluateAll((all) =>
      all.map(({ parentElement: frame }) => Number(frame?.scrollWidth) - Number(frame?.clientWidth)),
    );
    expect(hidden, `${width} px`).toEqual([0, 0]);
  }
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('alerts have large enough touch targets and pass accessibility checks in both themes', async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/?tab=Alerts');
    await expect(page.getByRole('switch').first()).toBeVisible();
    // Waits for the history too, since an empty list would have no targets to measure and no
    // faults to find.
    await expect(page.getByRole('cell', { name: /^Fired \d/ }).first()).toBeVisible();
    expect(await tooSmallForFingers(page, '.alerts-screen')).toEqual([]);
    for (const colorScheme of ['dark', 'light'] as const) {
      // Changes the theme through the system's preference, without a reload. Reduced motion is
      // asked for as well, so that fewer transitions are under way when colours are checked.
      await page.emulateMedia({ colorScheme, reducedMotion: 'reduce' });
      expect(await accessibilityFaults(page, '.alerts-screen')).toEqual([]);
    }
  });
});
