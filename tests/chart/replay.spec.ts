import type { Page } from '@playwright/test';
import { expect, type Service, screenOf, signIn, test } from '#tests/fixtures';

const chartOf = (page: Page) => screenOf(page, 'Trade').locator('.chart-card').last();
const controls = (page: Page) => chartOf(page).getByRole('group', { name: 'Replay controls' });
const press = (page: Page, name: string) => controls(page).getByRole('button', { name, exact: true }).click();
const startButton = (page: Page) => chartOf(page).getByRole('button', { name: 'Replay (play history again)' });

/** Where the replay stands: "Bar 2999 / 3000", and the day. */
const expectBar = (page: Page, bar: number, total = 3000) =>
  expect(controls(page).locator('.place')).toContainText(`Bar ${bar} / ${total}`);

async function openTrade(page: Page, service: Service, pair = 'BTCUSDT'): Promise<void> {
  const body = { enabled: true, max_bars_safety: 3000, history_scope_days: 365, features: { draft_save: true } };
  await service.control({ do: 'answer', method: 'GET', path: '/zones/replay-policy', status: 200, body, times: 100 });
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(`/?tab=Trade&pair=${pair}`);
  await expect(chartOf(page)).toContainText(/O\d/);
}

async function download(page: Page): Promise<void> {
  await startButton(page).click();
  await page.getByRole('button', { name: 'Download', exact: true }).click();
}

async function pickTimeframe(page: Page, label: string): Promise<void> {
  await chartOf(page).locator('.timeframe-btn').click();
  await page.getByRole('menuitemcheckbox', { name: label, exact: true }).click();
}

test('a replay goes on where it stood: in another timeframe, after another tab, and the next time', async ({
  page,
  service,
}) => {
  test.slow();
  // Not the pair that the tab opens with.
  await openTrade(page, service, 'SOLUSDT');
  await download(page);
  await expectBar(page, 3000);
  await controls(page).getByLabel('Move the replay in time').fill('1000');
  await expectBar(page, 1001);
  await press(page, 'Back 1 bar');
  await expectBar(page, 1000);
  const day = await controls(page).locator('.place b').innerText();

  await pickTimeframe(page, '1h');
  await expect(chartOf(page).locator('.timeframe-btn')).toContainText('1h');
  await expect(controls(page).locator('.place')).not.toContainText('Bar 1000 ');
  await expect(controls(page).locator('.place b')).toHaveText(day);

  await press(page, 'Play');
  await page.getByRole('link', { name: 'Markets' }).click();
  await page.getByRole('link', { name: 'Trade' }).first().click();
  await expect(controls(page).getByRole('button', { name: 'Play', exact: true })).toBeVisible();
  await expect(chartOf(page).locator('.timeframe-btn')).toContainText('1h');
  await expect(controls(page).locator('.place b')).toHaveText(day);

  await pickTimeframe(page, '15m');
  await expect(controls(page).locator('.place b')).toHaveText(day);
  await press(page, 'Back 1 bar');
  const last = await controls(page).locator('.place').innerText();
  const told = async () =>
    (await service.log()).some(({ method, path }) => method === 'PUT' && path.endsWith('/replay/state'));
  await expect.poll(told).toBe(true);
  await page.goto('/?tab=Trade&pair=SOLUSDT');
  await startButton(page).click();
  await expect(controls(page).locator('.place')).toHaveText(last.replace('\n', ''));

  await chartOf(page).locator('.pair-btn').click();
  await page.getByRole('combobox', { name: 'Find a pair' }).fill('ETHUSDT');
  await page.getByRole('combobox', { name: 'Find a pair' }).press('Enter');
  await expect(startButton(page)).toBeVisible();
  await expect(controls(page)).toBeHidden();
});

test('a second chart of the pair follows, shows nothing later, and takes the replay over', async ({
  page,
  service,
}) => {
  test.slow();
  await page.addInitScript(() => localStorage.setItem('trade:dua-chart', '1'));
  await openTrade(page, service);
  await download(page);
  await expectBar(page, 3000);
  await controls(page).getByLabel('Move the replay in time').fill('1000');
  await expectBar(page, 1001);

  const second = screenOf(page, 'Trade').locator('.chart-card').first();
  const lastBar = (await chartOf(page).locator('.chart-legend').textContent()) ?? '';
  await expect(second.locator('.chart-legend')).toHaveText(lastBar);
  await second.getByRole('button', { name: 'Take the replay over on this chart' }).click();
  const moved = second.getByRole('group', { name: 'Replay controls' });
  await expect(moved.locator('.place')).toContainText('Bar 1001 / 3000');
  await expect(controls(page)).toBeHidden();
  await second.getByRole('button', { name: 'Leave replay' }).first().click();
  await expect(startButton(page)).toBeVisible();
});

test('a download that is called off leaves nothing behind, and one that fails can be tried again', async ({
  page,
  service,
}) => {
  await openTrade(page, service);
  const path = '/markets/candles';
  await service.control({ do: 'answer', method: 'GET', path, delayMs: 60_000, times: 1 });
  await download(page);
  await page.getByRole('button', { name: 'Cancel', exact: true }).click();
  await expect(startButton(page)).toBeEnabled();

  await service.control({ do: 'answer', method: 'GET', path, status: 500, body: {}, times: 1 });
  await download(page);
  await page.getByRole('button', { name: 'Download', exact: true }).click();
  await expectBar(page, 3000);
});
