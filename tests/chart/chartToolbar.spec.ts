/*
 * Checks the chart card of the workbench build through its toolbar: timeframe, settings,
 * fullscreen, saved files and tooltip, and the layouts for two charts, an embedded one and a
 * phone. Tests begin by signing in and waiting for a bracket in the legend, mostly through
 * openChart, and then act by name, title or keyboard as a user would. Where requests matter, the
 * service fixture sets an answer with control and returns what it received with log.
 */
import type { Page } from '@playwright/test';
import type { LoggedRequest } from '#service/controlCommands';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { expect, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

test.use({ build: 'workbench' });

async function openChart(page: Page, mode = 'alone'): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(`/workbench/chart?mode=${mode}`);
  // Mode double shows two cards, and an assertion on a locator with several matches fails, so the
  // first legend stands for the page.
  await expect(page.locator('.chart-legend').first()).toContainText('(');
}

/**
 * Without exact, a name matches as a part of the text and in either case, so Fullscreen would also
 * find Leave fullscreen.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const card = (page: Page) => page.locator('.chart-card');

test('a timeframe can be chosen by keyboard, and says how its newest bar comes', async ({ page }) => {
  await openChart(page);
  await page.getByTitle('Choose a timeframe').press('Enter');
  await expect(page.getByRole('menuitemcheckbox', { name: '15m' })).toBeChecked();
  await expect(page.getByTitle('4h · WebSocket real-time')).toBeVisible();
  // Focus must have moved into the menu before anything is typed, because the keyboard sends its
  // keys to the focused element.
  await expect(page.getByRole('menu').locator(':focus')).toBeVisible();
  await page.keyboard.type('4h');
  await page.keyboard.press('Enter');
  await expect(page.getByTitle('Choose a timeframe')).toHaveText('4h');
  await expect(page.locator('.chart-legend')).toContainText('BTCUSDT · 4h');
});

test('the settings survive a reload, and show the notice of the chart library', async ({ page }) => {
  await openChart(page);
  await button(page, 'Chart settings').click();
  await page.getByRole('radio', { name: 'Light' }).check();
  await page.getByRole('switch', { name: 'Volume' }).uncheck();
  await page.getByRole('checkbox', { name: 'London' }).check();
  await expect(card(page)).toHaveAttribute('data-chart-theme', 'light');
  for (const part of ['.chart-card', '.pop']) expect(await accessibilityFaults(page, part)).toEqual([]);
  await page.reload();
  await expect(card(page)).toHaveAttribute('data-chart-theme', 'light');
  await button(page, 'Chart settings').click();
  await expect(page.getByRole('switch', { name: 'Volume' })).not.toBeChecked();
  await expect(page.getByRole('checkbox', { name: 'London' })).toBeChecked();
  await expect(page.getByRole('link', { name: 'https://www.tradingview.com/' })).toBeVisible();
  const licenses = await page.request.get(
    (await page.getByRole('link', { name: 'All licences' }).getAttribute('href')) ?? '',
  );
  expect(await licenses.text()).toMatch(/## lightweight-charts[\s\S]*## @ibm\/plex-sans/);
});

test('fullscreen takes the whole trade grid, and menus open in it', async ({ page }) => {
  await openChart(page);
  // The class is added by hand, so that the root counts as the trade grid around the chart and is
  // what goes fullscreen.
  await page.locator('#root').evaluate((root) => root.classList.add('trade-grid'));
  const inFullscreen = () => page.evaluate(() => document.fullscreenElement?.id);
  await button(page, 'Fullscreen').click();
  await expect.poll(inFullscreen).toBe('root');
  await page.getByTitle('Choose a timeframe').click();
  // The menu is looked for inside the root, since a browser in fullscreen shows that element and
  // its descendants and hides ordinary content outside it.
  await expect(page.locator('#root').getByRole('menuitemcheckbox', { name: '1h' })).toBeVisible();
  await page.keyboard.press('Escape');
  await button(page, 'Leave fullscreen').click();
  await expect.poll(inFullscreen).toBeUndefined();
});

test('if the browser refuses fullscreen, the card covers the window until Escape, which closes menus on it first', async ({
  page,
}) => {
  // Has to be registered before openChart, as it runs ahead of the page's own scripts. It runs
  // again for each new document, so turns starts empty with the last page load.
  await page.addInitScript(() => {
    Element.prototype.requestFullscreen = () => Promise.reject(new TypeError('not here'));
    const turns: string[] = [];
    const orientation = { unlock: async () => turns.push('free'), lockPortrait: async () => turns.push('upright') };
    Object.assign(window, { turns, nativeBridge: { isNativePlatform: () => true, orientation } });
  });
  const turns = () => page.evaluate(() => Reflect.get(window, 'turns'));
  const filling = page.locator('.chart-card[data-fills-window]');
  await openChart(page);
  await button(page, 'Fullscreen').click();
  await expect(filling).toBeVisible();
  expect(await card(page).boundingBox()).toEqual({ x: 0, y: 0, ...page.viewportSize() });
  await page.getByTitle('Choose a timeframe').click();
  await expect(page.getByRole('menuitemcheckbox', { name: '1h' })).toBeVisible();
  // The first Escape may close the menu and nothing more: the card still fills the window, and
  // turns still holds the single entry from entering.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('menu')).toBeHidden();
  await expect(filling).toBeVisible();
  expect(await turns()).toEqual(['free']);
  await page.keyboard.press('Escape');
  await expect(filling).toHaveCount(0);
  expect(await turns()).toEqual(['free', 'upright']);
});

test('picture and candles are saved, once for a double click', async ({ page, service }) => {
  const names: string[] = [];
  // A file may also start downloading in a page that the click opens, so names are collected there
  // as well, and a duplicate can't hide in another tab.
  page.context().on('page', (other) => other.on('download', (file) => names.push(file.suggestedFilename())));
  page.on('download', (file) => names.push(file.suggestedFilename()));
  await openChart(page);
  await button(page, 'Save a picture').dblclick();
  // The poll ends at the first match. A second picture that arrives later would take the place of
  // names[1], where a CSV name is expected below.
  await expect.poll(() => names).toEqual([expect.stringMatching(/^chart-BTCUSDT-15m-\d{13}\.png$/)]);
  await button(page, 'Download candles as CSV').click();
  await expect.poll(() => names).toHaveLength(2);
  expect(names[1]).toMatch(/\.csv$/);

  // An error instead of the file must not leave the application.
  await service.control({ do: 'answer', method: 'GET', path: '/markets/candles/download*', status: 500, body: 'no' });
  await button(page, 'Download candles as CSV').click();
  // The legend is checked after the service has logged the failure; earlier it would be there
  // whatever the answer did to the page.
  await expect.poll(async () => (await service.log()).some(({ status }) => status === 500)).toBe(true);
  await expect(page.locator('.chart-legend')).toBeVisible();
});

test('a pair that the preferred exchange lacks is shown and saved from its own one, and a banner says so', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader', { language: 'en' });
  const banner = page.getByRole('alert').filter({ hasText: 'for reference only' });
  await page.goto('/?tab=Trade&exch=okx&pair=OKBUSDT');
  await expect(banner).toContainText('OKBUSDT is not traded on BYBIT. These candles of OKX');
  await expect(page.locator('.chart-legend')).toContainText('(');
  await button(page, 'Download candles as CSV').click();
  const isFromOkx = ({ path }: LoggedRequest) => /^.markets.candles.download.*exchange=okx/.test(path);
  await expect.poll(async () => (await service.log()).some(isFromOkx)).toBe(true);

  // An address may contain anything, so a link can't put a sentence on the page.
  await page.goto(`/?tab=Trade&exch=okx&pair=${encodeURIComponent('Call us at +1 800')}`);
  // A page that is still empty also lacks the text, so the chart must be there before its absence
  // proves something.
  await expect(page.locator('.chart-legend')).toContainText('(');
  await expect(page.getByText('Call us')).toHaveCount(0);
});

test('a tooltip shows the price at the pointer, on the side with room for it', async ({ page }) => {
  await openChart(page);
  const stage = await page.locator('.chart-stage').boundingBox();
  const { x = 0, y = 0, width = 0 } = stage ?? {};
  const newest = await page.locator('.chart-legend').textContent();
  const tooltip = page.locator('.value-tooltip > div');
  await page.mouse.move(x + 200, y + 100);
  await expect.poll(async () => (await tooltip.boundingBox())?.x).toBe(x + 212);
  await expect(page.locator('.chart-legend')).not.toHaveText(newest ?? '');
  await page.mouse.move(x + width - 100, y + 100);
  // On the left the tooltip stood 12 pixels right of the pointer. At 100 pixels from the right
  // edge it has to flip: in a stage 900 wide the pointer is at 800, and the tooltip must start
  // before 788.
  await expect.poll(async () => ((await tooltip.boundingBox())?.x ?? 0) < x + width - 112).toBe(true);
  await page.mouse.move(x + 200, y - 20);
  await expect(tooltip).toBeHidden();
});

test('a button leads back to the latest candle from far away', async ({ page }) => {
  await openChart(page);
  const back = button(page, 'Jump to the latest candle');
  await expect(back).toBeHidden();
  await page.mouse.move(600, 300);
  for (let step = 0; step < 6; step += 1) await page.mouse.wheel(-600, 0);
  // click waits until the button is visible, so it also proves that the scrolling brought it up.
  await back.click();
  await expect(back).toBeHidden();
});

test('two charts side by side keep all controls, some of them in a menu', async ({ page }) => {
  await openChart(page, 'double');
  const first = card(page).first();
  await first.evaluate((element) => {
    element.style.width = '540px';
  });
  await expect(first.getByRole('button', { name: 'Save a picture' })).toBeHidden();
  await first.getByRole('button', { name: 'More' }).click();
  const download = page.waitForEvent('download');
  await page.getByRole('menuitem', { name: 'Save a picture' }).click();
  expect((await download).suggestedFilename()).toContain('chart-BTCUSDT');
});

test('an embedded chart has only its timeframe in the toolbar', async ({ page }) => {
  await openChart(page, 'embedded');
  // An array demands the same number of elements, so a second button would fail here too.
  await expect(page.locator('.chart-toolbar').getByRole('button')).toHaveText(['1h']);
});

test('on a phone all controls are large enough for a thumb', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await openChart(page);
  expect(await tooSmallForFingers(page, '.chart-card')).toEqual([]);
  await button(page, 'Chart settings').click();
  // Waits for the contents, as a sheet that is still empty has nothing to measure.
  await expect(page.getByRole('link', { name: 'https://www.tradingview.com/' })).toBeAttached();
  expect(await tooSmallForFingers(page, '.sheet')).toEqual([]);
  await button(page, 'Fullscreen').click();
  await button(page, 'Leave fullscreen').click();
  await expect(button(page, 'Leave fullscreen')).toBeHidden();
});
