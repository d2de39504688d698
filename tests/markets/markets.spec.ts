/*
 * Playwright tests that sign in as a trader, open the Markets tab by URL and check its list of
 * pairs, its price curves, its coin heat map and its layout on tablets and phones. The `sub` and
 * `view` parameters of the URL choose the part to test. Rows and tiles are found by accessible
 * name through two shared locators, while expected figures come from the service's own answers or
 * its request log. Where a coin is opened, the proof is that the URL changes to the Trade tab.
 * Service answers are held back or replaced before the step that requests them.
 */
import type { Page } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { callAs, expect, holdBack, restHand, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

/**
 * The space after the coin closes the name, so `BTC` does not match a tile whose name only begins
 * with those letters. The coin goes into the pattern unescaped, so it must not contain characters
 * with a meaning in regular expressions.
 */
const tile = (page: Page, coin: string) => page.getByRole('button', { name: new RegExp(`^${coin} `) });
/**
 * The name of the pair stands in the row's `th`, so the first cell is the one after it, which
 * holds the price.
 */
const price = (page: Page, coin: string) =>
  page
    .getByRole('row', { name: new RegExp(`^${coin} `) })
    .getByRole('cell')
    .first();

test('after a change of exchange, pairs show no prices of the old one', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Markets');
  await expect(price(page, 'BTC')).toHaveText(/\d/);
  // The answer has to be held before Binance is chosen. Otherwise the new prices could arrive
  // before the dash is ever seen.
  const letGo = await holdBack(page, /all-tickers\?exchange=binance/);
  await page.getByRole('button', { name: /^Active exchange/ }).click();
  await page.getByRole('menuitemcheckbox', { name: 'Binance' }).click();
  await expect(price(page, 'BTC')).toHaveText('—');
  letGo();
  await expect(price(page, 'BTC')).toHaveText(/\d/);
  const { tickers } = await callAs(page, 'GET /markets/all-tickers?exchange=binance');
  // Largest turnover first: turnovers of 10, 30 and 20 give the order 30, 20, 10.
  const byTurnover = Object.keys(tickers).sort((one, other) => tickers[other].turnover_24h - tickers[one].turnover_24h);
  const rows = page.locator('.market-pairs tbody th b');
  // `allTextContents` does not wait for rows, so without this line it could read an empty table.
  await expect(rows.first()).toBeVisible();
  const listed = (await rows.allTextContents()).slice(0, 10);
  // Rows show only the base, so `BTC` becomes `BTCUSDT` before it is compared with the keys of the
  // tickers.
  expect(listed.map((base) => `${base}USDT`)).toEqual(byTurnover.slice(0, 10));
});

test('price curves load only where scrolling has come to rest', async ({ page, service }) => {
  // Counts the candle requests that the service has logged so far. The rows visible at the start
  // cause some too, so the test compares two counts instead of expecting a fixed one.
  const asked = async () => (await service.log()).filter(({ path }) => path.startsWith('/markets/candles')).length;
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Markets');
  await expect(page.locator('.sparkline').nth(20)).toBeVisible();
  const atFirst = await asked();
  // Moves 200 pixels per animation frame, so no place in between stays in view for longer than a
  // frame. The loop stops within one pixel of the end, because `scrollTop` can be fractional and
  // might never reach the exact sum.
  await page.locator('.market-pairs .scroll').evaluate(async (box) => {
    for (; box.scrollTop + box.clientHeight < box.scrollHeight - 1; await new Promise(requestAnimationFrame)) {
      box.scrollTop += 200;
    }
  });
  await expect(page.locator('.sparkline').nth(20)).toBeVisible();
  // Only the first and the last of 200 pairs.
  expect(await asked()).toBeLessThan(atFirst + 60);
});

test('after a look at a coin, the list of pairs is where it was', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Markets&view=all');
  const box = page.locator('.market-pairs .scroll');
  await expect(page.locator('.market-pairs tbody th b').nth(8)).toBeVisible();
  await box.evaluate((list) => list.scrollTo({ top: 1500 }));
  await restHand(page);
  // The click lands in the middle of the box and opens whichever pair lies there. Which one it is
  // does not matter to this test.
  await box.click();
  await expect(page).toHaveURL(/tab=Trade/);
  await page.goBack();
  // The list is built again after going back, so its position is polled until it is exactly the
  // one set before.
  await expect.poll(() => box.evaluate(({ scrollTop }) => scrollTop)).toBe(1500);
});

test('a click on a coin opens it, dragging the map does not', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Markets&sub=sentiment');
  const map = page.getByRole('group', { name: /^Coin heat map/ });
  await tile(page, 'ETH').hover();
  await expect(page.getByText('Ethereum · #2')).toBeVisible();
  await page.getByRole('button', { name: 'Zoom in' }).click();
  const box = await map.boundingBox();
  if (!box) throw new Error('The map is not there');
  // Measured after zooming, since the zoom changes where the tile lies and the drag is judged
  // against this position.
  const before = await tile(page, 'ETH').boundingBox();
  const [x, y] = [box.x + box.width * 0.8, box.y + 120];
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Six steps make the pointer travel 10 pixels to the left at a time, as in a real drag, instead
  // of jumping there at once.
  await page.mouse.move(x - 60, y + 10, { steps: 6 });
  // The map follows the pointer beyond its edges.
  await page.mouse.move(x - 60, box.y - 20);
  await page.mouse.up();
  // Releasing the button ends a drag here, so it must not count as a click that opens a coin.
  await expect(map).toBeVisible();
  // The tile must have moved left by the 60 pixels of the drag, give or take less than half a
  // pixel. Only `x` is compared, because the pointer also left the map at the top.
  expect((await tile(page, 'ETH').boundingBox())?.x).toBeCloseTo((before?.x ?? 0) - 60, 0);
  await restHand(page);
  await page.mouse.click(x, y);
  await expect(page).toHaveURL(/tab=Trade/);
  await expect(page.getByTitle('Choose a pair')).toContainText('ETH');
});

test('the map can be read and used by keyboard', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Markets&sub=sentiment');
  await tile(page, 'BTC').waitFor();
  // Focus starts on the control before the map, so a single Tab has to reach the first tile.
  await page.getByRole('button', { name: 'Show all' }).focus();
  await page.keyboard.press('Tab');
  await expect(tile(page, 'BTC')).toBeFocused();
  await expect(page.getByText('Bitcoin · #1')).toBeVisible();
  await page.keyboard.press('ArrowRight');
  await expect(page.getByText('Bitcoin · #1')).toBeHidden();
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/tab=Trade/);
});

test('on an upright tablet, neither the periods of the map nor the mood are cut off', async ({ page }) => {
  await page.setViewportSize({ width: 820, height: 1180 });
  await signIn(page, 'trader', { language: 'id' });
  await page.goto('/?tab=Markets&sub=sentiment');
  await tile(page, 'BTC').waitFor();
  const overhang = await page
    .locator('.sentiment :is(.mood, .chips)')
    .evaluateAll((parts) => parts.map(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth));
  // Two zeros mean that neither part is wider inside than its box. They also require that exactly
  // two parts were found, so a missing one fails the test as well.
  expect(overhang).toEqual([0, 0]);
});

test.describe('on a phone', () => {
  // Playwright's `tap` works only in a context with touch support.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('the first tap on a coin shows its figures, the second one opens it', async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/?tab=Markets&sub=sentiment');
    await tile(page, 'ETH').tap();
    await expect(page.getByText('Ethereum · #2')).toBeVisible();
    // A ratio of 1 demands that the whole panel is visible, not just an edge of it.
    await expect(page.locator('.coin-figures')).toBeInViewport({ ratio: 1 });
    await expect(page).toHaveURL(/tab=Markets/);
    await restHand(page);
    await tile(page, 'ETH').tap();
    await expect(page).toHaveURL(/tab=Trade/);
  });

  test('the smallest phone shows long prices and changes beside each other', async ({ page, service }) => {
    await page.setViewportSize({ width: 360, height: 640 });
    await signIn(page, 'trader', { language: 'en' });
    const body = { tickers: { BTCUSDT: { last_price: 0.00001769, price_24h_pct: 10.29, turnover_24h: 477_600_000 } } };
    await service.control({ do: 'answer', method: 'GET', path: '/markets/all-tickers', status: 200, body, times: 9 });
    await page.goto('/?tab=Markets');
    await expect(price(page, 'BTC')).toHaveText('0.00001769');
    const cells = page.getByRole('row', { name: /^BTC / }).getByRole('cell');
    // Collects the texts of the cells whose content overflows, so a failure names what was cut
    // off.
    const tooWide = await cells.evaluateAll((all) =>
      all.filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth).map(({ textContent }) => textContent),
    );
    expect(tooWide).toEqual([]);
  });

  test('markets have large enough touch targets and pass accessibility checks in both themes', async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/?tab=Markets');
    await expect(price(page, 'BTC')).toHaveText(/\d/);
    expect(await tooSmallForFingers(page, '.markets')).toEqual([]);
    for (const part of ['Pairs', 'Auto-Detect', 'Sentiment']) {
      await page.getByRole('tab', { name: part }).tap();
      // These two parts fill in after they are opened. Without the waits, the checks could run on
      // a page that is still empty.
      if (part === 'Auto-Detect') await expect(page.getByText(/^\d+ active$/)).toBeVisible();
      if (part === 'Sentiment') await tile(page, 'BTC').waitFor();
      for (const colorScheme of ['dark', 'light'] as const) {
        // The theme changes within the open page, so each of the three parts is opened once and
        // checked twice.
        await page.emulateMedia({ colorScheme, reducedMotion: 'reduce' });
        expect(await accessibilityFaults(page, '.markets')).toEqual([]);
      }
    }
  });
});
