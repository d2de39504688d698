/*
 * Drives the chart's replay in a browser: it downloads past bars, moves through them, and checks
 * what survives a change of timeframe, tab or page, and what a second chart shows meanwhile. The
 * tests start with openChart, which allows replays at the service before it loads the page, and go
 * on with download. Where a replay should run, expectBar then waits until the bars are there.
 * Delays and failures are set through `service.control` before the click whose request should meet
 * them.
 */
import type { Page } from '@playwright/test';
import { expect, restHand, type Service, screenOf, test } from '#tests/fixtures';
import { allowReplays, openTrade, orderPanel, replayControls, tradeChart } from '#tests/tradePage';

/**
 * Without `exact`, a name matches any button whose label contains it in upper or lower case, so
 * "Play" would also match "Leave replay".
 */
const press = (page: Page, name: string) => replayControls(page).getByRole('button', { name, exact: true }).click();
const startButton = (page: Page) => tradeChart(page).getByRole('button', { name: 'Replay (play history again)' });

/** Position of the replay: "Bar 2999 / 3000". */
const expectBar = (page: Page, bar: number, total = 3000) =>
  expect(replayControls(page).locator('.place')).toContainText(`Bar ${bar} / ${total}`);

async function openChart(page: Page, service: Service, pair = 'BTCUSDT'): Promise<void> {
  await allowReplays(service, 3000);
  await openTrade(page, pair);
  // Callers go on only when the chart's text has an O directly followed by a digit, so they never
  // click into a chart that is still without figures.
  await expect(tradeChart(page)).toContainText(/O\d/);
}

async function download(page: Page): Promise<void> {
  await startButton(page).click();
  // The second click must not press "Cancel", which takes the button's place.
  await page.getByRole('button', { name: 'Download', exact: true }).dblclick();
}

async function pickTimeframe(page: Page, label: string): Promise<void> {
  await tradeChart(page).locator('.timeframe-btn').click();
  await page.getByRole('menuitemcheckbox', { name: label, exact: true }).click();
}

test('a replay continues where it stopped: in another timeframe, after another tab, and at the next visit', async ({
  page,
  service,
}) => {
  test.slow();
  // Not the pair that the tab opens with.
  await openChart(page, service, 'SOLUSDT');
  await download(page);
  await expectBar(page, 3000);
  await expect(replayControls(page).getByRole('button', { name: 'Play', exact: true })).toBeFocused();
  const slider = replayControls(page).getByLabel('Move the replay in time');
  // The slider counts from 0 and the label from 1: position 1000 reads "Bar 1001", and one step
  // back gives "Bar 1000".
  await slider.fill('1000');
  await expect(slider).toHaveAttribute('aria-valuetext', /^[A-Z][a-z]{2} \d+, 2026, \d+:\d\d/);
  await expectBar(page, 1001);
  await press(page, 'Back 1 bar');
  await expectBar(page, 1000);
  // This text is the reference for the rest of the test. The bar number depends on the timeframe,
  // but the time reached must not.
  const day = await replayControls(page).locator('.place b').innerText();

  await pickTimeframe(page, '1h');
  await expect(tradeChart(page).locator('.timeframe-btn')).toContainText('1h');
  // Waits until the number has changed, so that the next check can't pass on the text of the old
  // timeframe.
  await expect(replayControls(page).locator('.place')).not.toContainText('Bar 1000 ');
  await expect(replayControls(page).locator('.place b')).toHaveText(day);

  // The tab is left while the replay runs. On return the button reads "Play" again, so the replay
  // has paused, and it stands at the same time as before.
  await press(page, 'Play');
  await page.getByRole('link', { name: 'Markets' }).click();
  await page.getByRole('link', { name: 'Trade' }).first().click();
  await expect(replayControls(page).getByRole('button', { name: 'Play', exact: true })).toBeVisible();
  await expect(tradeChart(page).locator('.timeframe-btn')).toContainText('1h');
  await expect(replayControls(page).locator('.place b')).toHaveText(day);

  await pickTimeframe(page, '15m');
  await expect(replayControls(page).locator('.place b')).toHaveText(day);
  await press(page, 'Back 1 bar');
  const last = await replayControls(page).locator('.place').innerText();
  const told = async () =>
    (await service.log()).some(({ method, path }) => method === 'PUT' && path.endsWith('/replay/state'));
  // Loading the page anew drops everything held in memory, so the place must have been sent to the
  // service first.
  await expect.poll(told).toBe(true);
  await page.goto('/?tab=Trade&pair=SOLUSDT');
  await startButton(page).click();
  // innerText has a line break where the layout has one, but toHaveText compares textContent,
  // which has none there.
  await expect(replayControls(page).locator('.place')).toHaveText(last.replace('\n', ''));

  await tradeChart(page).locator('.pair-btn').click();
  await page.getByRole('combobox', { name: 'Find a pair' }).fill('ETHUSDT');
  await page.getByRole('combobox', { name: 'Find a pair' }).press('Enter');
  await expect(startButton(page)).toBeVisible();
  await expect(replayControls(page)).toBeHidden();
});

test('a second chart of the pair follows a replay, shows nothing later, and can take it over', async ({
  page,
  service,
}) => {
  test.slow();
  // Init scripts run before the page's own scripts, so both settings are stored when the app first
  // reads them. This has to come before openChart, which loads the page.
  await page.addInitScript(() => {
    localStorage.setItem('trade:dua-chart', '1');
    localStorage.setItem('zone-auto-detect-v1', '{"state":{"tvOverlay":true},"version":1}');
  });
  await openChart(page, service);
  const ratings = page.locator('.rating-badge');
  await expect(ratings).toHaveCount(2);
  await orderPanel(page).getByLabel('SL price').fill('80000');
  // The chart hides the buttons of lines outside its scale, but keeps them in the page.
  const ordersButtons = page.locator('.pv-garis-x');
  // Seeing two buttons now gives the later count of 0 a meaning: they were there and went away
  // with the replay.
  await expect(ordersButtons).toHaveCount(2);
  await download(page);
  await expectBar(page, 3000);
  await replayControls(page).getByLabel('Move the replay in time').fill('1000');
  await expectBar(page, 1001);

  const second = screenOf(page, 'Trade').locator('.chart-card').first();
  const lastBar = (await tradeChart(page).locator('.chart-legend').textContent()) ?? '';
  await expect(second.locator('.chart-legend')).toHaveText(lastBar);
  await expect(ordersButtons, 'the real order has no lines in a replay').toHaveCount(0);
  await expect(ratings, 'the rating is about the present').toHaveCount(0);
  await second.getByRole('button', { name: 'Take the replay over on this chart' }).click();
  const moved = second.getByRole('group', { name: 'Replay controls' });
  await expect(moved.locator('.place')).toContainText('Bar 1001 / 3000');
  await expect(replayControls(page)).toBeHidden();
  await second.getByRole('button', { name: 'Leave replay' }).first().click();
  await expect(startButton(page)).toBeVisible();
  await expect(ordersButtons).toHaveCount(2);
});

test('a cancelled download leaves nothing behind, and a failed one can be repeated', async ({ page, service }) => {
  await openChart(page, service);
  const path = '/markets/candles';
  // Set after openChart, so that loading the chart can't use up the one delayed answer. A minute
  // leaves ample time to press "Cancel" while the download is still waiting.
  await service.control({ do: 'answer', method: 'GET', path, delayMs: 60_000, times: 1 });
  await download(page);
  await restHand(page);
  await page.getByRole('button', { name: 'Cancel', exact: true }).click();
  await expect(startButton(page)).toBeEnabled();

  // Only one request fails. The first download ends in the error, and the next click on "Download"
  // gets real bars.
  await service.control({ do: 'answer', method: 'GET', path, status: 500, body: {}, times: 1 });
  await download(page);
  await restHand(page);
  await page.getByRole('button', { name: 'Download', exact: true }).click();
  await expectBar(page, 3000);
});
