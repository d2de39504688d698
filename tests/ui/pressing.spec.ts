/*
 * Presses rows, tiles, long tables and a search list by mouse and keyboard, and checks which
 * presses count. Most sections write what happened into an element with the role `status`, and the
 * tests compare its whole text, so an extra or missing event fails as surely as a wrong one.
 * Before each test the page is loaded afresh with just the sections needed, so these logs start
 * over.
 */
import type { Page } from '@playwright/test';
import { addStyle, expect, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

test.beforeEach(async ({ page }) => {
  await page.goto('/workbench/parts?only=LongLists,Rows,Tiling');
  await expect(page.getByRole('heading', { name: 'Parts' })).toBeVisible();
});

/**
 * Without `exact` a name would also match any region whose name merely contains it.
 */
const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true });

test('a row opens wherever it is pressed, except on its buttons', async ({ page }) => {
  const rows = section(page, 'Rows that open');
  const opened = rows.getByRole('status');
  const bitcoin = rows.getByRole('row', { name: /^BTC/ });
  await bitcoin.getByText('MANUAL').click();
  await expect(opened).toHaveText('BTCUSDT');
  // The button logs its pair with a `×`. Had the press reached the row as well, another plain
  // BTCUSDT would follow.
  await bitcoin.getByRole('button', { name: 'Tutup' }).click();
  await expect(opened).toHaveText('BTCUSDT ×BTCUSDT');
  // A double click must open the row once, so it adds a single entry.
  await bitcoin.getByText('MANUAL').dblclick();
  await expect(opened).toHaveText('BTCUSDT ×BTCUSDT BTCUSDT');

  // A press on a disabled button does nothing.
  const pepe = rows.getByRole('row', { name: /^1000PEPE/ });
  // `force` skips the wait for an enabled button, which would otherwise time out.
  await pepe.getByRole('button', { name: 'Tutup' }).click({ force: true });
  await pepe.getByRole('button', { name: /^1000PEPE/ }).focus();
  await page.keyboard.press('Enter');
  await expect(opened).toHaveText('BTCUSDT ×BTCUSDT BTCUSDT 1000PEPEUSDT');
});

test('a row shows its details until it is pressed again', async ({ page }) => {
  const rows = section(page, 'Rows that show more');
  const [first, second] = [rows.getByRole('button', { name: '12-01' }), rows.getByRole('button', { name: '12-02' })];
  await expect(first).toHaveAttribute('aria-expanded', 'true');
  // The first row starts open, and opening the second must close it.
  await second.focus();
  await page.keyboard.press('Space');
  await expect(second).toHaveAttribute('aria-expanded', 'true');
  await expect(first).toHaveAttribute('aria-expanded', 'false');
  await rows.getByRole('button', { name: 'ETH' }).click();
  await expect(second, 'the pair has a press of its own').toHaveAttribute('aria-expanded', 'true');
  await rows.getByText('−$60.90').click();
  await expect(rows.getByText('Target tercapai')).toHaveCount(0);
});

test('a tile opens wherever it is pressed, except on its buttons', async ({ page }) => {
  const tiles = section(page, 'Totals and tiles');
  const opened = tiles.getByRole('status');
  const bitcoin = tiles.getByRole('listitem').filter({ hasText: 'BTC' });
  // `force` clicks at this position even if another element lies on top and receives the press.
  await bitcoin.getByText('Terealisasi').click({ force: true });
  // Elements with a tooltip lie above the rest of the tile, but open it too.
  await bitcoin.getByText('3×').click();
  await bitcoin.getByRole('button', { name: 'Hapus' }).click();
  // This press must leave no trace: the final text holds two openings, one `×` from Hapus and the
  // ETHUSDT opened by Enter.
  await bitcoin.getByRole('button', { name: 'Duplikat' }).click({ force: true });
  await tiles.getByRole('button', { name: 'Buka bot ETHUSDT' }).focus();
  await page.keyboard.press('Enter');
  await expect(opened).toHaveText('BTCUSDT BTCUSDT ×BTCUSDT ETHUSDT');
});

for (const scroller of ['a box of its own', 'the page']) {
  test(`only rows in sight are rendered of a thousand, scrolled by ${scroller}`, async ({ page }) => {
    // With its height freed the box grows to its content, so the page has to scroll instead.
    if (scroller === 'the page') await addStyle(page, '.long-sample { height: auto !important }');
    const table = section(page, 'Long table');
    const rows = table.getByRole('row');
    await expect(rows.first()).toBeVisible();
    const name = (index: number) => table.getByRole('rowheader').nth(index);
    await expect(name(0)).toHaveText('BTC');
    // `count` doesn't wait, so the visible first row has to come before it.
    expect(await rows.count()).toBeLessThan(80);

    // The focused row near the top must stay in the document while the table is scrolled to its
    // end, since removing a focused element drops the focus.
    await table.getByRole('button', { name: 'ETH' }).first().focus();
    // `scrollIntoView` moves whichever ancestor scrolls, so the same step serves both variants.
    await table
      .locator('tr')
      .last()
      .evaluate((end) => end.scrollIntoView({ block: 'end' }));
    await expect(name(-1)).toHaveText('1000PEPE999');
    await expect(name(-1)).toBeInViewport();
    expect(await rows.count()).toBeLessThan(80);
    await expect(table.getByRole('button', { name: 'ETH' }).first(), 'the focus is not lost').toBeFocused();
  });
}

test('the keyboard searches, moves through the results and chooses one without leaving the field', async ({ page }) => {
  const search = section(page, 'Search list');
  const field = search.getByRole('combobox');
  const chosen = search.getByRole('status');
  await field.fill('eth9');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(chosen).toHaveText('ETH901USDT');
  await field.fill('');
  for (let page10 = 0; page10 < 12; page10 += 1) await page.keyboard.press('PageDown');
  // The keys move only the selection while the focus stays in the field, so the browser won't
  // scroll the selected row into view by itself.
  await expect(search.locator('[aria-selected=true]')).toBeInViewport();
  await page.keyboard.press('ArrowUp');
  await page.keyboard.press('Enter');
  await expect(chosen).toHaveText('1000PEPE119USDT');
  await expect(field).toBeFocused();

  await field.fill('SOL');
  // The star lies within a row that can be chosen, so its press must not reach that row.
  await search.getByRole('button', { name: 'Favorit SOLUSDT' }).click();
  await expect(chosen, 'the star is no choice').toHaveText('1000PEPE119USDT');
  await search.getByRole('row', { name: /^SOLUSDT/ }).click();
  await expect(chosen).toHaveText('SOLUSDT');
  await field.fill('nothing');
  await expect(search.getByText('Tidak ada pair “nothing”.')).toBeVisible();
});
