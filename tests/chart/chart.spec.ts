/*
 * Drives the chart of the workbench page in a real browser, against a test service whose clock,
 * prices, sockets and answers the tests control. The page prints facts about its chart, such as
 * the number of bars and holes, the last close and the middle and width of the view, and the tests
 * read those instead of pixels. A test usually opens the chart, disturbs it, and waits until the
 * numbers are right again. Counts are matched by patterns with some room, because real minutes may
 * begin while a test runs.
 */
import type { Page } from '@playwright/test';
import { expect, holdBack, type Service, signIn, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

const MINUTE = 60_000;
/** The 1000 requested bars, and those of the minutes that have begun since. */
const THOUSAND = /^100\d$/;

/**
 * The page lists its facts as `dt` and `dd` pairs, so the value is the element right after the
 * label.
 */
const read = (page: Page, name: string) => page.locator('dt', { hasText: name }).locator('+ dd');
/**
 * Reads once without waiting. Where the value is still changing, callers have to poll it.
 */
const numberOf = async (page: Page, name: string) => Number(await read(page, name).textContent());

async function openChart(page: Page, query = 'tf=1m'): Promise<void> {
  await signIn(page, 'trader');
  await page.goto(`/workbench/chart?${query}`);
  await expect(read(page, 'bars')).toHaveText(THOUSAND);
}

/** Turns a horizontal wheel. One bar takes about eleven steps. */
async function scrollBack(page: Page, steps: number): Promise<void> {
  const before = await numberOf(page, 'in the middle');
  await page.locator('.chart-canvas').hover();
  await page.mouse.wheel(-steps, 0);
  // The view follows the wheel with a delay, so the function returns only when the middle has
  // moved to an older bar.
  await expect.poll(() => numberOf(page, 'in the middle')).toBeLessThan(before);
}

const candleRequests = async (service: Service) =>
  (await service.log()).filter(({ path }) => path.startsWith('/markets/candles'));

test('no bar is missing after a pause in which time went on', async ({ page, service }) => {
  await openChart(page);
  await service.control({ do: 'moveClock', ms: 12 * MINUTE });
  // 1000 bars and 12 new minutes make 1012. Up to 1019 leaves room for minutes that begin during
  // the test.
  await expect(read(page, 'bars')).toHaveText(/^101[2-9]$/);
  await expect(read(page, 'holes')).toHaveText('0');
});

test('no bar is missing during a lost connection, nor after it', async ({ page, service }) => {
  await openChart(page);
  // New connections have to be refused before the open ones are closed, or the chart could
  // reconnect at once and miss nothing.
  await service.control({ do: 'refuseSockets', socket: 'public', refuse: true });
  await service.control({ do: 'closeSockets', socket: 'public', code: 1012 });
  await service.control({ do: 'moveClock', ms: 5 * MINUTE });
  await service.control({ do: 'refuseSockets', socket: 'public', refuse: false });
  await expect(read(page, 'bars')).toHaveText(/^100[5-9]$/);
  await expect(read(page, 'holes')).toHaveText('0');
});

test('older bars are added in front without moving the view, while the price goes on', async ({ page, service }) => {
  await openChart(page);
  // Has to be in place before the scrolling, which is what makes the chart request older bars.
  const letOlderOnesCome = await holdBack(page, /markets\/candles\?.*until=/);
  // At eleven steps a bar, the two turns go back about 855 of the 1000 bars.
  await scrollBack(page, 8_000);
  await scrollBack(page, 1_400);
  const middle = await numberOf(page, 'in the middle');
  await service.control({ do: 'setPrice', symbol: 'BTCUSDT', price: 50_000 });
  // Shows that the live price arrived while the older bars were still held back.
  await expect(read(page, 'last close')).toHaveText(/^(49|50)\d{3}/);
  letOlderOnesCome();
  await expect(read(page, 'bars')).toHaveText(/^(1999|200\d)$/);
  await expect(read(page, 'holes')).toHaveText('0');
  // The bars added in front must not shift what is in the middle of the view.
  expect(await numberOf(page, 'in the middle')).toBe(middle);
});

test('after the start of its history no older bars of a pair are requested', async ({ page, service }) => {
  await openChart(page, 'pair=ASTERUSDT&tf=1h');
  await scrollBack(page, 8_000);
  await scrollBack(page, 1_400);
  await expect(read(page, 'bars')).toHaveText(/^17\d\d$/);
  for (let turn = 0; turn < 3; turn++) {
    await scrollBack(page, 4_000);
    // Longer than the chart waits for the end of a movement.
    await page.waitForTimeout(500);
  }
  const pages = (await candleRequests(service)).filter(({ path }) => path.includes('until='));
  // Two requests are all, however hard the view is pushed: the three turns above must not add
  // another.
  expect(pages).toHaveLength(2);
});

test('Tab reaches the chart, and arrow keys move it back to older bars and zoom', async ({ page }) => {
  await openChart(page);
  // The button comes right after the chart in the tab order, so one step back from it lands on the
  // chart.
  await page.locator('.auto-scale-btn').press('Shift+Tab');
  await expect(page.getByRole('application', { name: 'BTCUSDT' })).toBeFocused();
  const width = await numberOf(page, 'width');
  await page.keyboard.press('ArrowUp');
  await expect.poll(() => numberOf(page, 'width')).toBeLessThan(width);
  await page.keyboard.press('ArrowDown');
  await expect(read(page, 'width')).toHaveText(`${width}`);

  // Counts a tenth of the width for each key press. With 200 bars in view that is 20 bars, and 50
  // presses go back 1000.
  for (let bars = 0; bars < 1000; bars += width / 10) await page.keyboard.press('ArrowLeft');
  await expect(read(page, 'bars')).toHaveText(/^(1999|200\d)$/);
  const middle = await numberOf(page, 'in the middle');
  await page.keyboard.press('ArrowRight');
  await expect.poll(() => numberOf(page, 'in the middle')).toBeGreaterThan(middle);
});

test('another pair or timeframe keeps the zoom', async ({ page }) => {
  await openChart(page);
  const first = await numberOf(page, 'width');
  await page.locator('.chart-canvas').hover();
  await page.mouse.wheel(0, 400);
  await expect(read(page, 'width')).not.toHaveText(`${first}`);
  // Lets the zoom come to rest, so that the width read next is the final one.
  await page.waitForTimeout(300);
  const width = await numberOf(page, 'width');
  for (const name of ['ETHUSDT', '4h', 'BTCUSDT']) {
    await page.getByRole('button', { name, exact: true }).click();
    await expect(read(page, 'bars')).toHaveText(THOUSAND);
    // The price scale takes as much of the width as its prices need.
    await expect.poll(async () => Math.abs((await numberOf(page, 'width')) - width)).toBeLessThan(3);
  }
});

test('damaged bars are left out, and the others shown', async ({ page, service }) => {
  const bar = { open: '3', high: 4, low: 2, close: 3, volume: null };
  // Usable times are 60, 120 and 180: one comes twice, two are no times, and the order is wrong.
  // With the null entry and the bar whose close is a word left out, three bars remain, and the
  // pattern has room for one more.
  const times = [180, 60, 120, 120, null, 'soon'];
  const body = [...times.map((time) => ({ ...bar, time })), null, { ...bar, time: 240, close: 'high' }];
  await service.control({ do: 'answer', method: 'GET', path: '/markets/candles', status: 200, body, times: 2 });
  await signIn(page, 'trader');
  await page.goto('/workbench/chart?pair=XRPUSDT&tf=1M');
  await expect(read(page, 'bars')).toHaveText(/^[34]$/);
});

test('candles that failed to load come by themselves, on any timeframe', async ({ page }) => {
  await page.route('**/markets/candles*', (route) => route.fulfill({ status: 500 }));
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/workbench/chart?tf=1d');
  await expect(page.getByText('The candles of BTCUSDT could not be loaded')).toBeVisible();
  // From here on requests get through, but nothing is pressed: the chart has to try again by
  // itself.
  await page.unroute('**/markets/candles*');
  await expect(read(page, 'bars')).toHaveText(THOUSAND);
});

test('a chart without candles says why, and can load them again', async ({ page }) => {
  await page.route('**/markets/candles*', (route) => route.fulfill({ status: 500 }));
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/workbench/chart');
  await expect(page.getByText('The candles of BTCUSDT could not be loaded')).toBeVisible();
  await page.unroute('**/markets/candles*');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(read(page, 'bars')).toHaveText(THOUSAND);

  await page.goto('/workbench/chart?pair=NOSUCHUSDT');
  await expect(page.getByText('Bybit has no candles of NOSUCHUSDT')).toBeVisible();
  await page.goto('/workbench/chart?pair=');
  await expect(page.getByText('Choose a pair')).toBeVisible();
});

test('live bars go on in the background while something else has the chart', async ({ page, service }) => {
  await openChart(page);
  await page.getByRole('button', { name: 'Take over' }).click();
  await expect(read(page, 'bars')).toHaveText('500');
  await service.control({ do: 'moveClock', ms: 3 * MINUTE });
  await page.waitForTimeout(1500);
  // The live bars that arrived meanwhile must not push into the 500 of the other owner.
  await expect(read(page, 'bars')).toHaveText('500');
  await page.getByRole('button', { name: 'Take over' }).click();
  await expect(read(page, 'bars')).toHaveText(/^100[3-9]$/);
  await expect(read(page, 'holes')).toHaveText('0');
});

test('a late answer for the last pair changes nothing, and bars that are missing on return are loaded', async ({
  page,
  service,
}) => {
  await openChart(page);
  // Meant for the candles of ETHUSDT, which are requested next. The test is back on BTCUSDT before
  // they arrive.
  await service.control({ do: 'answer', method: 'GET', path: '/markets/candles', delayMs: 1500 });
  await page.getByRole('button', { name: 'ETHUSDT', exact: true }).click();
  await service.control({ do: 'moveClock', ms: 7 * MINUTE });
  await page.getByRole('button', { name: 'BTCUSDT', exact: true }).click();
  await expect(read(page, 'bars')).toHaveText(/^10(0[7-9]|1\d)$/);
  // As long as the delay, so the late answer has had its time to do harm.
  await page.waitForTimeout(1500);
  await expect(read(page, 'holes')).toHaveText('0');
  // Six digits are a price of BTCUSDT. Bars of the other pair would show here.
  await expect(read(page, 'last close')).toHaveText(/^1\d{5}/);
});
