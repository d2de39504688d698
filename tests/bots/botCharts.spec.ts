/*
 * Checks bot charts in a browser, where lines and labels are drawn on a canvas and can't be found
 * as page elements. The first tests open a workbench page in a given mode and read the heights of
 * noted chart texts, the requests logged by the service, or ordinary page text. The backtest chart
 * is judged by comparing pictures of its canvases instead.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from '#tests/fixtures';
import { heightOf, noteChartTexts } from './chartTexts';

test.use({ build: 'workbench' });

async function openCharts(page: Page, mode: string): Promise<void> {
  // Comes before the page is opened, so that charts are covered from their first drawing. The mode
  // is put into the address as it is and may carry more parameters, as in “builder&lines=5”.
  await noteChartTexts(page);
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(`/workbench/botcharts?mode=${mode}`);
}

test('a planned ladder moves over a resting chart until the user fits the scale again', async ({ page }) => {
  await openCharts(page, 'builder&lines=5');
  // A height is null until its label is drawn, so waiting for the last line ensures that the
  // ladder is there.
  await expect.poll(() => heightOf(page, 'Avg 5')).not.toBeNull();
  const [entry, third] = [Number(await heightOf(page, 'Entry')), Number(await heightOf(page, 'Avg 3'))];
  await page.getByRole('slider', { name: 'Step' }).fill('40');
  // The last two lines have left the chart at the lower end, without a label there.
  await expect.poll(() => heightOf(page, 'Avg 3')).toBeGreaterThan(third + 10);
  // Heights grow downwards. The third line has moved down while the entry stayed within 3 pixels,
  // so the ladder moved and the scale did not. Fitting the scale then lifts the entry by more than
  // 10.
  expect(Math.abs(Number(await heightOf(page, 'Entry')) - entry)).toBeLessThan(3);
  await page.getByRole('button', { name: 'Auto' }).click();
  await expect.poll(() => heightOf(page, 'Entry')).toBeLessThan(entry - 10);
});

test('a bot’s chart loads older candles once, and offers to retry after a failure', async ({ page, service }) => {
  await openCharts(page, 'grid');
  await expect.poll(() => heightOf(page, 'GRID LOW')).not.toBeNull();
  await page.locator('.chart-canvas').hover();
  // One bar takes about eleven steps.
  await page.mouse.wheel(-8_000, 0);
  // Scrolls on by some 127 bars, which may not bring a second request for older candles.
  await page.mouse.wheel(-1_400, 0);
  const older = async () =>
    (await service.log()).filter(({ path }) => path.includes('/markets/candles') && path.includes('until='));
  await expect.poll(async () => (await older()).length).toBe(1);

  await service.control({ do: 'answer', method: 'GET', path: '/markets/candles*', status: 503, times: 10 });
  // Another interval needs other candles, so this choice runs into the forced failure.
  await page.getByRole('radio', { name: '4H' }).check();
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await expect(page.getByRole('radio', { name: '1D' })).toBeEnabled();
});

test('the page of a bot shows the zones of its entry filter, except on phones', async ({ page, service }) => {
  const zone = { id: 'a', kind: 'zone', direction: 'BUY', zone_low: 60_000, zone_high: 61_000, status: 'active' };
  const path = '/zones/chart-overlays*';
  await service.control({ do: 'answer', method: 'GET', path, status: 200, times: 10, body: { items: [zone] } });
  await openCharts(page, 'ladder');
  await expect(page.getByText('Demand zone')).toBeVisible();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.getByText('Demand zone')).toBeHidden();
});

test("the chart of a backtest names its lines, shows all its days and can't be moved", async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/workbench/botparts');
  await page.getByRole('button', { name: 'Run backtest' }).click();
  const picture = page.getByRole('img', { name: 'Backtest chart' });
  await expect(picture.locator('canvas').first()).toBeVisible();
  await expect(picture).toContainText('EquityPrice');
  await page.waitForTimeout(500);
  // Joins the images of all canvases into one text, so a single changed pixel makes a difference.
  // Hence the pause before the first picture, and the pointer moved away before the second, so
  // that no mark under it is compared.
  const look = () =>
    picture
      .locator('canvas')
      .evaluateAll((all) => all.map((canvas) => canvas instanceof HTMLCanvasElement && canvas.toDataURL()).join());
  const before = await look();
  await picture.hover();
  await page.mouse.wheel(0, 400);
  await page.mouse.wheel(-400, 0);
  await page.mouse.move(0, 0);
  await page.waitForTimeout(300);
  expect(await look()).toBe(before);
});
