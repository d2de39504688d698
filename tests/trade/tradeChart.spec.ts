/*
 * Checks which pair and exchange the trade tab's chart shows, by its text and by the candle
 * requests in the service's log.
 */
import { expect, screenOf, signIn, test } from '#tests/fixtures';

test('the chart shows the pair in the address from the exchange that lists it', async ({ page, service }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Trade&pair=OKBUSDT&exch=okx');
  const chart = screenOf(page, 'Trade').locator('.chart-card');
  await expect(chart.getByText('OKBUSDT is not traded on')).toBeVisible();
  await expect(chart).toContainText(/O\d/);
  const requests = (await service.log()).filter(({ path }) => path.startsWith('/markets/candles'));
  // The last request decides, so earlier ones may have gone to another exchange.
  expect(requests.at(-1)?.path).toContain('exchange=okx');
});

test('without a pair in the address the trade tab shows the first one, and requests its candles once', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader');
  await page.goto('/?tab=Trade');
  const chart = screenOf(page, 'Trade').locator('.chart-card');
  // Waits for a price from the candles, so their request is in the log by then.
  await expect(chart).toContainText(/O1\d\d,\d{3}/);
  const requests = (await service.log()).filter(({ path }) => path.startsWith('/markets/candles'));
  // Comparing the whole list makes a repeated request fail too.
  expect(requests.map(({ path }) => path)).toEqual(['/markets/candles?symbol=BTCUSDT&tf=15&limit=1000&exchange=bybit']);
});
