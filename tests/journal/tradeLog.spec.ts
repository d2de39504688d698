/*
 * Checks the trade log where layout, scrolling, focus and touch matter, which needs a real
 * browser. On a wide screen a trade opens within the list, on a phone in a sheet above it. The
 * tests measure whether rows, the head of the table and the save button stay in sight, and whether
 * an unsaved review outlasts a reload.
 */
import type { Page } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { expect, restHand, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

const log = (page: Page) => page.getByRole('region', { name: 'Trade log' }).first();
/**
 * A name given as text matches any part of a label, so with the default empty name this is the
 * first trade in the log.
 */
const details = (page: Page, name = '') =>
  log(page)
    .getByRole('button', { name: `Details of ${name}` })
    .first();

async function openJournal(page: Page): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Journal&jperiod=monthly');
}

/** Chooses a picture for upload: a screenshot of the page. */
async function choosePicture(page: Page): Promise<void> {
  // Taking the picture from the page itself gives a genuine PNG without a file in the repository.
  const buffer = await page.screenshot({ clip: { x: 0, y: 0, width: 60, height: 40 } });
  await page
    .locator('.new-picture input[type=file]')
    .setInputFiles({ name: 'entry.png', mimeType: 'image/png', buffer });
}

test('Escape closes only what lies on top of an opened trade', async ({ page }) => {
  await openJournal(page);
  await details(page).click();
  const lesson = page.getByRole('textbox', { name: 'Lesson' });
  await page.getByRole('button', { name: '+ Tag' }).click();
  await expect(page.getByRole('searchbox', { name: 'Find or create a tag' })).toBeFocused();
  await page.keyboard.press('Escape');
  // The tag search is gone while the lesson is still there, so Escape reached the upper layer and
  // not the opened trade.
  await expect(page.getByRole('searchbox')).toHaveCount(0);
  await expect(lesson).toBeVisible();

  await choosePicture(page);
  await page.getByRole('button', { name: 'entry.png', exact: true }).click();
  const picture = page.getByRole('dialog', { name: 'entry.png' });
  // A click on the enlarged picture closes it.
  await picture.getByRole('img').click();
  await expect(picture).toHaveCount(0);
  await expect(lesson).toBeVisible();
  expect(await accessibilityFaults(page, '.trade-log')).toEqual([]);
});

test('a trade stays in sight when it opens and the one above it closes', async ({ page }) => {
  await openJournal(page);
  await details(page).click();
  // Trade 0 is open already. Opening each next one closes the one above, whose details then vanish
  // from over the clicked row and would pull it out of sight without a correction.
  for (const index of [1, 2, 3]) {
    const row = log(page).getByRole('button', { name: 'Details of' }).nth(index);
    await expect(row).toBeInViewport({ ratio: 1 });
    // Scrolls until only the end of the details above is in sight.
    if (index === 3) await row.evaluate((button) => window.scrollBy(0, button.getBoundingClientRect().top - 100));
    await restHand(page);
    await row.click();
    await expect(row).toBeInViewport({ ratio: 1 });
    await expect(page.getByRole('button', { name: 'Save review' })).toBeInViewport({ ratio: 1 });
  }
});

test('far down in a long list its head is still in view, and sorting leads back to the first row', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Journal&jperiod=all-time');
  const log = page.getByRole('table', { name: 'Trades' });
  const time = log.getByRole('columnheader', { name: 'Time' });
  await expect(time).toBeVisible();
  // The top of the table is measured from the window, so the scroll position is added. With the
  // page at 0 and the table at 300, this scrolls to 6,300.
  await log.evaluate((table) => window.scrollTo(0, window.scrollY + table.getBoundingClientRect().top + 6_000));
  const bar = await page.getByRole('banner').boundingBox();
  // The head of the table sticks right under the bar of the page, so its top equals the height of
  // that bar.
  await expect.poll(async () => (await time.boundingBox())?.y).toBe(bar?.height);
  const scrolled = () => page.evaluate(() => window.scrollY);
  const before = await scrolled();
  await page.mouse.wheel(0, 2_000);
  await expect.poll(scrolled).toBeGreaterThanOrEqual(before + 2_000);
  // The poll above ends as soon as the distance is reached. This second look catches rows that
  // change height when drawn and push the page further.
  expect(await scrolled(), 'rows that are drawn late scroll no further').toBe(before + 2_000);
  // Row 0 is the head, so the first trade is row 1.
  const first = log.getByRole('row').nth(1);
  await time.getByRole('button').click();
  await expect(first).toBeInViewport({ ratio: 1 });
  // Being in the viewport does not rule out lying under the bar or the sticky head, so the
  // position is compared as well. With a bar 56 pixels high the row must start at 84 or lower.
  expect(Number((await first.boundingBox())?.y)).toBeGreaterThanOrEqual(Number(bar?.height) + 28);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('a trade opens in a sheet, and its unsaved review survives a reload', async ({ page }) => {
    await openJournal(page);
    await details(page).tap();
    const sheet = page.getByRole('dialog');
    await sheet.getByRole('textbox', { name: 'Lesson' }).fill('Half a thought');
    await choosePicture(page);
    // The picture has to be listed before the checks below, so that its buttons are measured too.
    await expect(sheet.getByRole('button', { name: 'Delete entry.png' })).toBeVisible();
    expect(await tooSmallForFingers(page, '.trade-sheet')).toEqual([]);
    expect(await accessibilityFaults(page, '.trade-sheet')).toEqual([]);
    await sheet.getByRole('button', { name: 'Close', exact: true }).tap();
    await expect(sheet).toHaveCount(0);
    expect(await tooSmallForFingers(page, '.trade-log')).toEqual([]);

    // The sheet was closed without saving, so the lesson can only come back from a draft kept in
    // the browser.
    await page.reload();
    await details(page).tap();
    await expect(sheet.getByRole('textbox', { name: 'Lesson' })).toHaveValue('Half a thought');
    // Saving needs no scrolling.
    const save = sheet.getByRole('button', { name: 'Save review' });
    await expect(save).toBeInViewport({ ratio: 1 });
    await save.tap();
    await expect(sheet.getByText(/^Saved/)).toBeInViewport({ ratio: 1 });
  });
});
