/*
 * Checks the order panel's zone form from two sides: what the trader sees, and what the service's
 * log says was sent. A test opens the form, then types the bounds, takes a detected zone or
 * presses one on the chart. Where a test needs known zones, giveZones sets the answer that the
 * detector's zones are read from. The service is also told to delay, refuse or cut off requests
 * and to move prices, which brings about the moments when a zone could be sent twice, lost or put
 * on the wrong pair. The log grows during a test, so later counts include the earlier requests.
 */
import type { Page } from '@playwright/test';
import type { ZoneOverlayItem } from '#records/zones';
import { expect, hearsPresses, restHand, type Service, signIn, test } from '#tests/fixtures';
import { openTrade, orderPanel } from '#tests/tradePage';

const bound = (page: Page, name: 'Lower' | 'Upper') => orderPanel(page).getByLabel(`${name} bound`);
/**
 * Both directions match, so this still finds the button after the direction has changed; tests
 * that care about the direction check its text.
 */
const installButton = (page: Page) => orderPanel(page).getByRole('button', { name: /^Place (demand|supply) zone/ });
const question = (page: Page) => page.getByRole('dialog', { name: /^Replace the zone on/ });
const foundZones = (page: Page) => orderPanel(page).getByRole('button', { name: /^(Demand|Supply) / });
const tile = (page: Page, pair: string) => page.getByRole('button', { name: `Open the ${pair} chart` });

/**
 * Requests are counted as they were sent, whatever came of them, so a refused one is in here too.
 */
const installed = async (service: Service) =>
  (await service.log()).filter(({ method, path }) => method === 'POST' && path === '/zones').map(({ body }) => body);

async function openZoneMode(page: Page, pair = 'SOLUSDT'): Promise<void> {
  await openTrade(page, pair);
  await orderPanel(page).getByRole('tab', { name: '/zona' }).click();
  await expect(orderPanel(page).getByText(`New zone · ${pair}`)).toBeVisible();
}

/** Goes through the steps to the detected zones of a watched pair. */
async function lookForZones(page: Page, coin: string): Promise<void> {
  // The switch is pressed rather than set, so this has to start with detection off.
  await orderPanel(page).getByRole('switch', { name: 'Auto-detect' }).click();
  await orderPanel(page).getByRole('button', { name: coin, exact: true }).click();
  await orderPanel(page).getByRole('button', { name: /^Show/ }).click();
  await expect(orderPanel(page).getByText(`${coin}USDT · zone detail`)).toBeVisible();
}

/**
 * The tests build on these values: a band 20 wide, so 3400 reaches to 3420, a timeframe of 60
 * minutes, shown as 1h, and 36 hours left, which lies between two choices of the form.
 */
const zone = (id: string, direction: 'BUY' | 'SELL', low: number): ZoneOverlayItem => ({
  id,
  kind: 'zone',
  symbol: 'ETHUSDT',
  exchange: 'bybit',
  direction,
  tf: '60',
  zone_low: low,
  zone_high: low + 20,
  status: 'active',
  source: 'detector',
  score: 4.2,
  wick_filter: false,
  remaining_hours: 36,
});

const giveZones = (service: Service, items: readonly ZoneOverlayItem[]) =>
  service.control({
    do: 'answer',
    method: 'GET',
    path: '/zones/chart-overlays',
    status: 200,
    body: { items, pair_unavailable: false, exchange: 'bybit' },
    times: 100,
  });

test('a typed zone is installed once, as it was typed, and asks before it replaces one', async ({ page, service }) => {
  await openZoneMode(page, 'AVAXUSDT');
  // A comma before two digits can only be a decimal one, so this is 1.25. Before three digits it
  // could also separate thousands, which is why the next bound is refused.
  await bound(page, 'Lower').fill('1,25');
  await bound(page, 'Upper').fill('65,000');
  await expect(installButton(page), '65,000 may be 65 or 65 thousand').toBeDisabled();
  // The button is off while the text is still being typed, but the reason is looked for only once
  // the field has been left.
  await bound(page, 'Upper').press('Tab');
  await expect(orderPanel(page).getByRole('alert')).toContainText('“65,000” is unclear');
  // Forty nines are still a finite number, about 1e40, so it takes more than a check for infinity
  // to refuse them.
  await bound(page, 'Upper').fill('9'.repeat(40));
  await expect(installButton(page)).toBeDisabled();
  await bound(page, 'Upper').fill('2.5');

  // The delay keeps the first request open while the other two clicks arrive. With a quick answer,
  // they could miss the moment in which a second request might go out.
  await service.control({ do: 'answer', method: 'POST', path: '/zones', delayMs: 500 });
  await installButton(page).click({ clickCount: 3 });
  await expect(orderPanel(page).getByText('BUY zone on AVAXUSDT placed.')).toBeVisible();
  // The emptied field shows that the form is done with this zone, and the log below then has to
  // hold one request, not three.
  await expect(bound(page, 'Lower')).toHaveValue('');
  expect(await installed(service)).toEqual([
    {
      symbol: 'AVAXUSDT',
      direction: 'BUY',
      zone_low: 1.25,
      zone_high: 2.5,
      wick_filter: true,
      expire_hours: 48,
      tf: 'M15',
      // Bought at 2.5: with more leverage the position would be liquidated before its stop below 1.25.
      leverage: 1,
      tp_mode: 'split',
      rr: '1:2+1:3',
    },
  ]);

  await orderPanel(page).getByText('Short', { exact: true }).click();
  await bound(page, 'Lower').fill('30');
  await bound(page, 'Upper').fill('31');
  // The price is put in the middle of the band from 30 to 31, where an order without the wick
  // filter would be filled at once.
  await service.control({ do: 'setPrice', symbol: 'AVAXUSDT', price: 30.5 });
  const warning = orderPanel(page).getByText('The order won’t wait');
  // The button is named after the present state, so pressing “Wick ON” turns the filter off, and
  // the warning appears.
  await orderPanel(page).getByRole('button', { name: 'Wick ON' }).click();
  await expect(warning, 'the price is between the bounds').toBeVisible();
  await orderPanel(page).getByRole('button', { name: 'Wick OFF' }).click();
  await expect(warning).toBeHidden();
  // The second click must not answer the question that the first one opens: the question is still
  // there, and after Escape the log still holds one request.
  await installButton(page).dblclick();
  // These are the bounds of the zone that would be lost, placed earlier in this test, while the
  // direction below is that of the new one.
  await expect(question(page)).toContainText('1.2500 – 2.5000');
  await expect(question(page)).toContainText('SUPPLY (SHORT)');
  await page.keyboard.press('Escape');
  await expect(question(page)).toBeHidden();
  expect(await installed(service)).toHaveLength(1);
  await installButton(page).click();
  await question(page)
    .getByRole('button', { name: /^Replace zone/ })
    .dblclick();
  await expect(orderPanel(page).getByText('SELL zone on AVAXUSDT placed.')).toBeVisible();
  expect(await installed(service)).toHaveLength(2);
});

test('a refusal says why and keeps the band, and no zone is sent without knowing what it would replace', async ({
  page,
  service,
}) => {
  await openZoneMode(page);
  await bound(page, 'Lower').fill('140');
  await bound(page, 'Upper').fill('141');
  const detail = { error: { code: 'EMERGENCY_ACTIVE', message: 'x' } };
  await service.control({ do: 'answer', method: 'POST', path: '/zones', status: 409, body: { detail } });
  await installButton(page).click();
  await expect(orderPanel(page).getByRole('alert')).toContainText('emergency', { ignoreCase: true });
  // The bounds have to survive the refusal, because the next presses send them again without
  // typing.
  await expect(bound(page, 'Lower')).toHaveValue('140');

  // The request is carried out, but its answer never arrives. The panel can't know which of the
  // two happened, so it may not speak of a failure.
  await service.control({ do: 'answer', method: 'POST', path: '/zones', cut: 'after' });
  // A press right after the refusal would count as part of the one before, and send nothing.
  await restHand(page);
  await installButton(page).click();
  await expect(orderPanel(page).getByRole('alert')).toContainText('It MAY still have worked');
  await restHand(page);
  // The same band is sent again. That the question now names 140 to 141 as the existing zone
  // proves that the cut request had been carried out.
  await installButton(page).click();
  await expect(question(page), 'it did work').toContainText('140.00 – 141.00');
  await page.keyboard.press('Escape');

  // Now the panel can't learn which zones exist, so it must not send. The two requests in the log
  // are the refused one and the cut one.
  await service.control({ do: 'answer', method: 'GET', path: '/zones', status: 404, times: 100 });
  await installButton(page).click();
  await expect(page.getByText('Your existing zones could not be checked')).toBeVisible();
  expect(await installed(service)).toHaveLength(2);
});

test('a zone that arrives after a gateway error is not called a failure, and is soon listed', async ({ page }) => {
  await openZoneMode(page, 'AVAXUSDT');
  const card = page.getByRole('region', { name: 'Positions and orders' });
  await card.getByRole('tab', { name: 'Zones' }).click();
  // The list has to be loaded before the zone is placed. Only then does the later AVAX row prove
  // that the list was fetched again.
  await expect(card.getByRole('row', { name: /^BTC/ })).toBeVisible();
  // The page gets its error at once, and the zone is really placed a second later. The second
  // request goes out through page.request, which routes don't catch, so this handler doesn't call
  // itself.
  await page.route('**/api/v1/zones', async (route) => {
    const request = route.request();
    await route.fulfill({ status: 502, contentType: 'text/html', body: '<h1>Bad gateway</h1>' });
    await page.waitForTimeout(1_000);
    await page.request.post(request.url(), { headers: request.headers(), data: request.postDataJSON() });
  });
  await bound(page, 'Lower').fill('140');
  await bound(page, 'Upper').fill('141');
  await installButton(page).click();
  await expect(orderPanel(page).getByRole('alert')).toContainText('It MAY still have worked');
  await expect(page.locator('.toast')).toHaveText(/It MAY still have worked/);
  // The time has to cover the second before the zone is placed, and then the next fetch of the
  // list.
  await expect(card.getByRole('row', { name: /^AVAX/ })).toBeVisible({ timeout: 8_000 });
});

test('a detected zone changes the pair on screen, is installed on its terms, and trades when the price comes', async ({
  page,
  service,
}) => {
  await openZoneMode(page);
  await lookForZones(page, 'LINK');
  await expect(page).toHaveURL('/?tab=Trade&pair=LINKUSDT');
  const found = foundZones(page).first();
  await found.click();
  await expect(found).toHaveAttribute('aria-pressed', 'true');
  await orderPanel(page).getByRole('button', { name: 'Wick ON' }).click();
  // A second click could place the zone twice; the empty rest of the log shows that it doesn't.
  await installButton(page).dblclick();
  // Once the zone is placed, the panel goes back to its trade tab, and the focus goes along
  // instead of being lost with the form.
  await expect(orderPanel(page).getByRole('tab', { name: '/trade', selected: true })).toBeFocused();
  const [sent, ...others] = await installed(service);
  expect(others).toEqual([]);
  expect(sent).toMatchObject({ symbol: 'LINKUSDT', direction: 'BUY', wick_filter: false, tf: 'M15' });

  // The log's bodies have no known shape, so the bound is taken out with checks. The 0 is there
  // for the types: the match above has already failed if nothing was sent.
  const low = typeof sent === 'object' && sent && 'zone_low' in sent ? Number(sent.zone_low) : 0;
  // A price 0.1% above the lower bound has come down into the buy zone, so the waiting order is
  // filled and a long position appears.
  await service.control({ do: 'setPrice', symbol: 'LINKUSDT', price: low * 1.001 });
  const position = page.getByRole('row').filter({ hasText: 'LINK' }).filter({ hasText: 'LONG' });
  await expect(position).toBeVisible();
});

test('a detected zone sets the panel’s direction, and another direction lets go of it', async ({ page, service }) => {
  await giveZones(service, [zone('sd-1', 'SELL', 3500)]);
  await openZoneMode(page, 'ETHUSDT');
  await lookForZones(page, 'ETH');
  // One zone was given, so this needs no first(): a second match would make the click fail.
  await foundZones(page).click();
  await expect(installButton(page)).toHaveText(/supply/);
  await expect(orderPanel(page).getByRole('radio', { name: 'Short' })).toBeChecked();
  await orderPanel(page).getByText('Long', { exact: true }).click();
  // The zone was a sale, so choosing Long drops it, and without a chosen zone there is nothing to
  // place.
  await expect(installButton(page)).toBeHidden();
  const tabs = page.getByRole('navigation', { name: 'Main navigation' });
  // Leaving the screen and coming back would show a direction that the dropped zone still holds on
  // to.
  for (const tab of ['News', 'Trade']) await tabs.getByRole('link', { name: tab }).click();
  await expect(orderPanel(page).getByRole('radio', { name: 'Long' })).toBeChecked();
});

test('changes to a detected zone stay, and so does the pair that the user opens next', async ({ page, service }) => {
  await giveZones(service, [zone('sd-1', 'BUY', 3300), zone('sd-2', 'SELL', 3500)]);
  await openZoneMode(page);
  await lookForZones(page, 'ETH');
  await foundZones(page).first().click();
  const expire = orderPanel(page).getByRole('combobox', { name: 'Expire (hours)' });
  // The zone has 36 hours left, so an order of 48 would outlive it by 12.
  await expect(expire, 'between 24 and 48 the shorter one').toHaveText('24h');
  await expect(orderPanel(page).getByRole('button', { name: 'Wick OFF' })).toBeVisible();
  await expect(page.getByText(/ETHUSDT · 1h/).first()).toBeVisible();

  await expire.click();
  await page.getByRole('option', { name: '168h' }).click();
  const countScans = async () =>
    (await service.log()).filter(({ path }) => path.startsWith('/zones/chart-overlays')).length;
  // Counted before the push, so that a higher number can only mean a newer fetch.
  const before = await countScans();
  // The same zone comes back with 8 hours left. If the form were filled from it again, the user's
  // 168 hours would be gone.
  await giveZones(service, [{ ...zone('sd-1', 'BUY', 3300), remaining_hours: 8 }]);
  await service.control({ do: 'push', socket: 'private', frame: { type: 'detector_preset_changed' } });
  // Without waiting for the new fetch, the next check would pass on the old screen and prove
  // nothing.
  await expect.poll(countScans).toBeGreaterThan(before);
  await expect(expire).toHaveText('168h');

  await tile(page, 'SOLUSDT').click();
  await expect(page).toHaveURL('/?tab=Trade&pair=SOLUSDT');
  await expect(orderPanel(page).getByRole('button', { name: /^Market Long SOLUSDT/ })).toBeVisible();
  // The address is already right, so a check alone would pass at once. The pause gives a late
  // change time to show itself.
  await page.waitForTimeout(1000);
  await expect(page, 'nothing brings the zone’s pair back').toHaveURL('/?tab=Trade&pair=SOLUSDT');
});

test('with two charts, the timeframe of a zone goes to the traded one, and another pair to the main one', async ({
  page,
  service,
}) => {
  await giveZones(service, [zone('sd-1', 'BUY', 3300)]);
  await signIn(page, 'trader', { language: 'en' });
  // Storage belongs to the site's origin, so it is written after signing in, and before the page
  // that is to start with two charts is loaded.
  await page.evaluate(() => {
    localStorage.setItem('trade:dua-chart', '1');
    localStorage.setItem('trade:sym-kedua', 'ETHUSDT');
  });
  await page.goto('/?tab=Trade&pair=SOLUSDT');
  // The first slot holds the second pair, ETHUSDT, and the last one the pair from the address.
  const chart = (at: number) => page.locator('.trade-chart-slot').nth(at);
  await chart(0).getByRole('button', { name: 'Trade this chart' }).click();
  await orderPanel(page).getByRole('tab', { name: '/zona' }).click();
  await lookForZones(page, 'ETH');
  await foundZones(page).click();
  await expect(chart(0).getByText(/ETHUSDT · 1h/)).toBeVisible();
  // The chart that isn't traded keeps its pair and its 15 minutes; only the traded one went to the
  // zone's hour.
  await expect(chart(1).getByText(/SOLUSDT · 15m/)).toBeVisible();
  await expect(page).toHaveURL('/?tab=Trade&pair=SOLUSDT');

  // Two steps lead back from the zones to the choice of pairs. The pause keeps the second press
  // from counting as part of the first.
  for (const _ of ['pair', 'detect']) {
    await restHand(page);
    await orderPanel(page).getByRole('button', { name: 'Back' }).click();
  }
  // Detection is already on, so lookForZones, which would press its switch again, can't be used
  // here.
  await orderPanel(page).getByRole('button', { name: 'LINK', exact: true }).click();
  await orderPanel(page).getByRole('button', { name: /^Show/ }).click();
  await expect(orderPanel(page).getByText('LINKUSDT · zone detail')).toBeVisible();
  // LINK is on neither chart, so it replaces the main one, which the address names. The ETHUSDT
  // chart stays as it was.
  await expect(page).toHaveURL('/?tab=Trade&pair=LINKUSDT');
  await expect(chart(0).getByText(/ETHUSDT · 1h/)).toBeVisible();
  await expect(chart(1).getByText(/LINKUSDT · /)).toBeVisible();
});

test('a zone on the chart fills the form of its own pair, and of no other', async ({ page, service }) => {
  await giveZones(service, [{ ...zone('sd-1', 'SELL', 3400), tf: '15' }]);
  await signIn(page, 'trader', { language: 'en' });
  await page.evaluate(() => {
    const state = { enabled: true, source: 'user', tvOverlay: false };
    localStorage.setItem('zone-auto-detect-v1', JSON.stringify({ state, version: 1 }));
    localStorage.setItem('trade:dua-chart', '1');
    localStorage.setItem('trade:sym-kedua', 'ETHUSDT');
  });
  const slot = page.locator('.trade-chart-slot').first();
  // The zone is painted on a canvas and has no element to press, so its place is read from the
  // pixels. The label is awaited first, as an unpainted canvas would give the top edge.
  const pressZone = async () => {
    await expect(slot.getByText('1 zone')).toBeVisible();
    const canvas = slot.locator('canvas.z-zone');
    const y = await canvas.evaluate((element) => {
      if (!(element instanceof HTMLCanvasElement)) return 0;
      // This reads a column one pixel wide. Each pixel takes four bytes, the last being its
      // opacity, so row 10 is painted if byte 43 isn't 0.
      const pixels = element.getContext('2d')?.getImageData(element.width - 90, 0, 1, element.height).data ?? [];
      const painted = Array.from({ length: element.height }, (_, row) => row).filter((row) => pixels[row * 4 + 3]);
      const middle = painted[painted.length >> 1] ?? 0;
      // The row is counted in the canvas's own pixels, but a click in those of the page. On a
      // canvas 800 high and shown at 400, row 300 becomes 150.
      return (middle * element.clientHeight) / element.height;
    });
    const { width } = (await canvas.boundingBox()) ?? { width: 0 };
    // With force, the click goes to this point even if another element lies over the canvas.
    await canvas.click({ position: { x: width - 90, y }, force: true });
    await slot.getByRole('button', { name: 'Fill in zone form' }).click();
  };

  await page.goto('/?tab=Trade&pair=SOLUSDT');
  await hearsPresses(page);
  await pressZone();
  await expect(page.getByText('This zone is for ETHUSDT, but the panel shows SOLUSDT.')).toBeVisible();
  await expect(orderPanel(page).getByRole('tab', { name: '/trade' })).toHaveAttribute('aria-selected', 'true');

  await slot.getByRole('button', { name: 'Trade this chart' }).click();
  // The panel has to have changed to ETHUSDT first, or the second press would be refused like the
  // first.
  await expect(orderPanel(page).getByRole('button', { name: /ETHUSDT/ })).toBeVisible();
  await pressZone();
  await expect(page.getByText('Zone filled in from the chart')).toBeVisible();
  await expect(bound(page, 'Lower')).toHaveValue('3400');
  await expect(bound(page, 'Upper')).toHaveValue('3420');
  await expect(orderPanel(page).getByRole('radio', { name: 'Short' })).toBeChecked();
  await expect(installButton(page)).toHaveText(/supply/);
});
