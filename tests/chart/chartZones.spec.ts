/*
 * Checks the zones that are painted on a canvas over the chart, together with the lines of an
 * order being prepared. openChart sets the service's answer, switches zones on in local storage
 * and waits for the expected number of bands. A canvas has no elements to query, so bands reads
 * its pixels, and pressBand turns the result into a click. prepareOrder fills the form, which puts
 * the lines on the chart; heightOf measures them from the top of the canvas, as bands does, so
 * zones and lines can be compared.
 */
import type { Page } from '@playwright/test';
import type { ZoneOverlayItem } from '#records/zones';
import { expect, type Service, signIn, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

const zone: ZoneOverlayItem = {
  id: 'sd-demand',
  kind: 'zone',
  symbol: 'BTCUSDT',
  exchange: 'bybit',
  direction: 'BUY',
  tf: '60',
  zone_low: '119000',
  zone_high: 119_500,
  status: 'active',
  source: 'detector',
  score: 5,
  score_breakdown: ['Strong move', 'Untouched', 'Tight base', 'Large timeframe'],
};

const detail = (page: Page) => page.getByRole('dialog', { name: 'Zone detail' });
const canvas = (page: Page) => page.locator('canvas.z-zone');

interface Band {
  readonly top: number;
  readonly bottom: number;
}

/** Upper and lower edges of the bands near the left edge of the chart, from top to bottom. */
const bands = (page: Page): Promise<readonly Band[]> =>
  canvas(page).evaluate((element) => {
    // getImageData throws for a height of zero, so a canvas that has no size yet counts as having
    // no bands, and a caller that polls goes on.
    if (!(element instanceof HTMLCanvasElement) || element.height === 0) return [];
    const pixels = element.getContext('2d')?.getImageData(20, 0, 1, element.height).data ?? [];
    const found: { top: number; bottom: number }[] = [];
    for (let y = 0; y < element.height; y++) {
      // Four bytes belong to a pixel, and the fourth is its opacity: row 10 is judged by byte 43,
      // where zero means unpainted.
      if (!pixels[y * 4 + 3]) continue;
      const last = found.at(-1);
      // A row directly below the last one extends its band: rows 10, 11, 12, 40 and 41 give 10 to
      // 12 and 40 to 41. Zones that touch would therefore count as one.
      if (last?.bottom === y - 1) last.bottom = y;
      else found.push({ top: y, bottom: y });
    }
    return found;
  });

/** Opens the chart of BTCUSDT with the order panel and these zones. */
async function openChart(page: Page, service: Service, items = [zone], times = 100): Promise<void> {
  const body = { items, pair_unavailable: false, exchange: 'bybit' };
  const path = '/zones/chart-overlays';
  await service.control({ do: 'answer', method: 'GET', path, status: 200, body, times });
  await signIn(page, 'trader', { language: 'en' });
  // Local storage belongs to the site's origin, so this comes after signing in; it comes before
  // the chart is opened, so that the chart finds it at its start.
  await page.evaluate(() => {
    const state = { enabled: true, source: 'user', tvOverlay: false };
    localStorage.setItem('zone-auto-detect-v1', JSON.stringify({ state, version: 1 }));
  });
  await page.goto('/workbench/chart?mode=trading&pair=BTCUSDT&tf=1h');
  await expect.poll(() => bands(page)).toHaveLength(items.length);
}

async function pressBand(page: Page, index = 0): Promise<void> {
  const { top, bottom } = (await bands(page))[index] ?? { top: 0, bottom: 0 };
  // The x of 20 is the column that bands reads. force skips the check that no other element lies
  // above the canvas and would take the click.
  await canvas(page).click({ position: { x: 20, y: (top + bottom) / 2 }, force: true });
}

/** Prepares a limit order, whose lines are then on the chart. */
async function prepareOrder(page: Page, entry: number, stop: number, target: number): Promise<void> {
  await page.getByText('Limit', { exact: true }).click();
  await page.getByLabel('Limit price').fill(String(entry));
  await page.getByLabel('SL price').fill(String(stop));
  await page.getByLabel('TP price').fill(String(target));
}

const removeButton = (page: Page, line: string) => page.getByRole('button', { name: `Remove the ${line} line` });

/** Height of a line, which goes through the middle of its button. */
async function heightOf(page: Page, line: string): Promise<number> {
  const [button, area] = await Promise.all([removeButton(page, line).boundingBox(), canvas(page).boundingBox()]);
  return (button?.y ?? 0) + 9 - (area?.y ?? 0);
}

async function dragLine(page: Page, line: string, by: number, whileHeld = async () => {}): Promise<void> {
  // NaN equals nothing, not even itself, so the first reading can't end the poll: two readings in
  // a row have to agree.
  let height = Number.NaN;
  // The scale may still be making room for the lines.
  await expect
    .poll(async () => {
      const before = height;
      height = await heightOf(page, line);
      return height === before;
    })
    .toBe(true);
  const area = await canvas(page).boundingBox();
  const y = (area?.y ?? 0) + height;
  const x = (area?.x ?? 0) + 300;
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x, y + by / 2);
  // Runs with the button still down, halfway: for a distance of -40 the pointer is 20 pixels up
  // here and moves the other 20 afterwards.
  await whileHeld();
  await page.mouse.move(x, y + by);
  await page.mouse.up();
}

test('a zone keeps its prices when the scale is dragged', async ({ page, service }) => {
  await openChart(page, service);
  await prepareOrder(page, 119_500, 119_000, 121_000);
  // Entry and stop are the zone's upper and lower price, so both lines must lie within 3 pixels of
  // the band's edges.
  const isGlued = async () => {
    const [band] = await bands(page);
    const [top, bottom] = [await heightOf(page, 'Entry'), await heightOf(page, 'SL')];
    return band !== undefined && Math.abs(band.top - top) < 3 && Math.abs(band.bottom - bottom) < 3;
  };
  await expect.poll(isGlued).toBe(true);
  const before = await heightOf(page, 'SL');
  const area = await canvas(page).boundingBox();
  await page.mouse.move((area?.width ?? 0) + 30, (area?.y ?? 0) + 100);
  await page.mouse.down();
  await page.mouse.move((area?.width ?? 0) + 30, (area?.y ?? 0) + 300, { steps: 5 });
  await page.mouse.up();
  // Proves that the scale did move; otherwise the second check of isGlued would merely repeat the
  // first one.
  await expect.poll(async () => Math.abs((await heightOf(page, 'SL')) - before)).toBeGreaterThan(10);
  await expect.poll(isGlued).toBe(true);
});

test('a press on a zone opens its details, and it can be watched once', async ({ page, service }) => {
  await openChart(page, service);
  await pressBand(page);
  await expect(detail(page).getByText('119000.00 – 119500.00')).toBeInViewport({ ratio: 1 });
  await expect(detail(page)).toContainText(/↓ 0\.\d\d%/);
  await detail(page).getByRole('button', { name: 'Watch zone' }).dblclick();
  await expect(detail(page).getByRole('button', { name: 'Already watched' })).toBeDisabled();
  const sent = (await service.log()).filter(({ method, path }) => method === 'POST' && path === '/alerts/zone-watch');
  expect(sent).toHaveLength(1);
  await page.keyboard.press('Escape');
  await expect(detail(page)).toBeHidden();
});

test('details of the user’s own zone come from the service, and can be loaded again after a failure', async ({
  page,
  service,
}) => {
  await service.control({ do: 'answer', method: 'GET', path: '/zones/*', status: 500, times: 2 });
  const own = { ...zone, id: 'zone_7' };
  await openChart(page, service, [own]);
  await pressBand(page);
  await expect(detail(page)).toContainText('could not be loaded');
  // The tags in the narrative must not show up as text: the panel is expected to read Harga
  // menunggu.
  const narrative = { id: 'Harga <b>menunggu</b> di sini.' };
  const body = { zone: own, narrative, subscription: { active: true } };
  await service.control({ do: 'answer', method: 'GET', path: '/zones/zone_7/detail', status: 200, body });
  await detail(page).getByRole('button', { name: 'Try again' }).click();
  await expect(detail(page)).toContainText('Harga menunggu di sini.');
  await expect(detail(page)).toContainText('Being watched');
});

test('the menu switches zones and levels, and shows what the service has saved', async ({ page, service }) => {
  await openChart(page, service);
  await page.getByRole('button', { name: 'Signal' }).click();
  const menu = page.getByRole('dialog', { name: 'Zones and levels on the chart' });
  const levels = menu.getByRole('switch', { name: 'Support & resistance' });
  await service.control({ do: 'answer', method: 'PATCH', path: '/profile/detector-preset', status: 400 });
  // The service refuses this first change, so the switch has to go back. The second click meets no
  // refusal and stays on.
  await levels.click();
  await expect(page.getByText('Failed to save the detector preset.')).toBeVisible();
  await expect(levels).not.toBeChecked();
  await levels.click();
  await expect(levels).toBeChecked();
  await expect(menu.getByRole('radiogroup', { name: /levels/ })).toBeVisible();

  await menu.getByRole('switch', { name: 'Supply & demand zones' }).click();
  await expect.poll(() => bands(page)).toEqual([]);
});

test('a dragged line stays under the pointer while prices change, and its price goes into the form', async ({
  page,
  service,
}) => {
  await openChart(page, service);
  await prepareOrder(page, 119_800, 118_900, 121_300);
  const stop = page.getByLabel('SL price');
  await dragLine(page, 'SL', -40, async () => {
    await service.control({ do: 'setPrice', symbol: 'BTCUSDT', price: 120_300 });
    // A fixed wait, because success means that nothing happens: the new price has time to arrive,
    // and the field must keep its value until the button is released.
    await page.waitForTimeout(1500);
    await expect(stop).toHaveValue('118900');
    await expect(removeButton(page, 'SL')).toHaveCount(0);
  });
  await expect(stop).not.toHaveValue('118900');
  await expect.poll(async () => Number(await stop.inputValue())).toBeGreaterThan(119_000);

  await removeButton(page, 'SL').dblclick();
  await expect(stop).toHaveValue('');
  await expect(removeButton(page, 'SL')).toHaveCount(0);
});

test('a sent order replaces its preview', async ({ page, service }) => {
  // The order takes three seconds to fill, so there is a time between sending it and having a
  // position.
  await service.control({ do: 'setFillTime', seconds: 3 });
  await openChart(page, service);
  await page.getByLabel('SL price').fill('118900');
  await expect(removeButton(page, 'SL')).toBeVisible();
  await page.getByRole('button', { name: 'Market Long' }).click();
  await page.getByRole('button', { name: 'Send order' }).click();
  await expect(removeButton(page, 'SL')).toHaveCount(0);
});

test('another pair removes zones, lines and the open panel of the last one', async ({ page, service }) => {
  await openChart(page, service, [zone], 1);
  // The first answer was good for one request. Later ones are held back for a minute, so no new
  // zones can push out the old: the change of pair must clear the canvas itself.
  await service.control({ do: 'answer', method: 'GET', path: '/zones/chart-overlays', delayMs: 60_000, times: 9 });
  await prepareOrder(page, 119_800, 118_900, 121_300);
  await pressBand(page);
  await expect(detail(page)).toBeVisible();
  await page.getByRole('button', { name: /BTCUSDT.*Perpetual/ }).click();
  await page.getByRole('dialog').getByText('SOL', { exact: true }).click();
  await expect(detail(page)).toBeHidden();
  await expect.poll(() => bands(page)).toEqual([]);
});
