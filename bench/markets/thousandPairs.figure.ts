/*
 * Measures the list of markets with a thousand pairs: switching between its views, scrolling, and
 * taking in new prices. Pairs, prices and candles are answered by the test itself, so that the
 * number of pairs doesn't depend on the service. The clicks and the scrolling come first. Only
 * then does another route take over the prices, which measures the page's work around each answer.
 */
import { median } from '#bench/median';
import { openPart } from '#bench/openPart';
import { scrollThrough } from '#bench/trade/scrollThrough';
import { workClock } from '#bench/workClock';
import { COINS } from '#service/prices/coins';
import { expect, signIn, test } from '#tests/fixtures';

const PAIRS = 1000;
const VIEW_GOAL_MS = 50;
const FRAME_GOAL_MS = 33;
/** Number of price updates to measure; one comes every half minute. */
const ROUNDS = 3;

const pairs = Array.from({ length: PAIRS }, (_, at) => {
  // The first pairs bear the plain names of the coins. When the list is used up it starts again
  // with a number behind each name, 1 in the second pass and 2 in the third, which keeps the
  // symbols distinct.
  const base = `${COINS[at % COINS.length]?.[0]}${at < COINS.length ? '' : Math.floor(at / COINS.length)}`;
  return { symbol: `${base}USDT`, base };
});

const trend = Array.from({ length: 24 }, (_, hour) => {
  const close = 100 + Math.sin(hour);
  return { time: hour * 3600, open: close, high: close, low: close, close, volume: 1 };
});

/** Random prices for every pair, new at each call. */
function newTickers() {
  const tickers = pairs.map(({ symbol }, at) => {
    const price_24h_pct = Math.sin(at) * 9 + Math.random();
    // The turnover falls steadily from pair to pair and is the same at each call, unlike price and
    // change.
    return [symbol, { last_price: 100 + Math.random(), price_24h_pct, turnover_24h: 1e9 / (at + 1) }];
  });
  return { tickers: Object.fromEntries(tickers), at: Math.floor(Date.now() / 1000) };
}

test('a thousand pairs', async ({ page }) => {
  await page.route(/markets\/pairs/, (route) => route.fulfill({ json: pairs }));
  await page.route(/markets\/all-tickers/, (route) => route.fulfill({ json: newTickers() }));
  await page.route(/markets\/candles/, (route) => route.fulfill({ json: trend }));
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Markets');
  await expect(page.locator('.market-pairs tbody tr').nth(9)).toContainText('%', { timeout: 20_000 });
  await page.waitForTimeout(3000);

  const openings = [];
  for (let round = 0; round < 3; round += 1) {
    for (const view of ['Top Movers', 'Gainers', 'Losers', 'Popular']) {
      openings.push(await openPart(page, page.getByRole('tab', { name: view }), '.market-pairs tbody'));
      await page.waitForTimeout(1500);
    }
  }
  console.log(
    `another view of ${PAIRS} pairs, from the click until painted: ${median(openings.map(({ ms }) => ms)).toFixed(0)} ms, ` +
      `${median(openings.map(({ workMs }) => workMs)).toFixed(0)} ms of that at work (goal: ${VIEW_GOAL_MS} ms)`,
  );

  await scrollThrough(page, page.locator('.market-pairs .scroll'), `${PAIRS} pairs`);

  const worked = await workClock(page);
  const costs: number[] = [];
  // Playwright asks the route added last first, so this one replaces the earlier answer for
  // prices.
  await page.route(/markets\/all-tickers/, async (route) => {
    const before = await worked();
    await route.fulfill({ json: newTickers() });
    // Gives the page time to take in the prices before its work is read again. Whatever else it
    // does in these 200 ms counts too.
    await page.waitForTimeout(200);
    costs.push((await worked()) - before);
  });
  // At one update every half minute, 40 seconds for each leave some room.
  await expect.poll(() => costs.length, { timeout: ROUNDS * 40_000 }).toBe(ROUNDS);
  console.log(
    `new prices for ${PAIRS} pairs keep the page at work for ${Math.min(...costs).toFixed(1)} ms (goal: ${FRAME_GOAL_MS} ms)`,
  );
});
