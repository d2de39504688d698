/*
 * Checks the inbox of notices in a real browser, from opening it by the bell or the phone menu to
 * reading, following and deleting what it lists. Some tests use the notices that the service
 * already has; others replace the list with ones built by notices(), to control how they are
 * grouped or how many there are. Results are read from the page and from the request log, which
 * shows whether an action on a row reached each notice behind it.
 */
import type { Page } from '@playwright/test';
import type { InboxItem } from '#records/notifications';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { expect, NOWHERE, screenOf, signIn, test } from '#tests/fixtures';

const inbox = (page: Page) => page.getByRole('dialog', { name: 'Notifikasi' });
/**
 * The name can include a number of notices, so a pattern is used that also ignores case.
 */
const bell = (page: Page) => page.getByRole('button', { name: /notifikasi/i }).first();
const rows = (page: Page) => inbox(page).locator('.inbox-row');
const unread = (page: Page) => inbox(page).getByRole('img', { name: 'Belum dibaca' });

/**
 * Builds a list from newest to oldest, one minute apart, with ids n0, n1 and so on. The fields
 * from over are spread last and so replace the defaults.
 */
function notices(count: number, over: (index: number) => Partial<InboxItem>): readonly InboxItem[] {
  return Array.from({ length: count }, (_, index) => ({
    id: `n${index}`,
    category: 'Trading',
    title: `Order ${index}`,
    body: 'Terisi',
    level: 'info',
    event_key: 'fill',
    read_at: null,
    created_at: new Date(Date.UTC(2026, 4, 14) - index * 60_000).toISOString(),
    ...over(index),
  }));
}

test('opening a notice marks it as read, but keeps it in the list of unread ones', async ({ page, service }) => {
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await bell(page).click();
  await expect(rows(page).first()).toBeVisible();
  await inbox(page).getByRole('radio', { name: 'Belum dibaca' }).check();
  await expect(unread(page)).not.toHaveCount(0);
  const count = await unread(page).count();
  // At least two are needed, so that one is still unread after the first has been opened.
  expect(count).toBeGreaterThan(1);
  await expect(rows(page)).toHaveCount(count);

  const first = rows(page).first();
  await first.getByRole('button', { expanded: false }).press('Enter');
  await expect(first.getByRole('button', { expanded: true })).toBeVisible();
  await expect(unread(page)).toHaveCount(count - 1);
  // The opened row has lost its mark but stays under the unread filter, so it does not vanish
  // while being read.
  await expect(rows(page)).toHaveCount(count);
  await expect(page.getByRole('banner').getByRole('button', { name: `${count - 1} notifikasi` })).toBeVisible();

  await inbox(page).getByRole('button', { name: 'Tandai semua dibaca' }).click();
  await expect(inbox(page).getByText('Tidak ada notifikasi di sini')).toBeVisible();
  const paths = (await service.log()).filter(({ method }) => method === 'PATCH').map(({ path }) => path);
  // One request comes from opening the first notice and one from marking the rest, so the rest are
  // not sent one by one.
  expect(paths).toHaveLength(2);
  expect(paths[1]).toBe('/notifications/inbox/read-all');
});

test('similar notices share a row, which is read, followed and deleted as one', async ({ page, service }) => {
  const items = notices(3, (index) => ({
    title: `Order terisi: ${['BTCUSDT', 'ETHUSDT', 'BTCUSDT'][index]}`,
    meta: { symbol: ['BTCUSDT', 'ETHUSDT', 'BTCUSDT'][index], exchange: 'binance' },
  }));
  await signIn(page, 'trader');
  await service.control({
    do: 'answer',
    method: 'GET',
    path: '/notifications/inbox*',
    status: 200,
    body: { items, unread: 3 },
    times: 9,
  });
  await service.control({
    do: 'answer',
    method: 'DELETE',
    path: '/notifications/inbox/*',
    status: 200,
    body: { updated: 1 },
    times: 9,
  });
  await service.control({
    do: 'answer',
    method: 'PATCH',
    path: '/notifications/inbox/*',
    status: 200,
    body: { updated: 1 },
    times: 9,
  });
  await page.goto('/settings');
  await bell(page).click();
  await expect(rows(page)).toHaveCount(1);
  // Three notices share the row but they name two symbols: BTCUSDT, which counts once, and one
  // more.
  await expect(rows(page)).toContainText('×3+1 lagi');
  await rows(page).hover();
  await rows(page).getByRole('button', { name: 'Hapus notifikasi' }).dblclick();
  const asked = async (method: string) => (await service.log()).filter((request) => request.method === method).length;
  // A double click on a row of three must send one DELETE for each notice, not six.
  await expect.poll(() => asked('DELETE')).toBe(3);

  // The row can still be used after the deletion because the list is answered with the same three
  // notices each time.
  await rows(page).getByRole('button', { name: 'Buka chart BTCUSDT' }).click();
  await expect(screenOf(page, 'Trade')).toBeVisible();
  await expect(page).toHaveURL('/settings?tab=Trade&panel=chart&pair=BTCUSDT&exch=binance');
  await expect(inbox(page)).toBeHidden();
  await expect.poll(() => asked('PATCH')).toBe(3);
  // Counted again at the end, in case a late request from the double click has followed.
  expect(await asked('DELETE')).toBe(3);
});

test('notices can be deleted one after the other by keyboard', async ({ page }) => {
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await bell(page).press('Enter');
  const titles = () => rows(page).locator('.title').allTextContents();
  await expect(rows(page).first()).toBeVisible();
  const [, second, third] = await titles();
  await rows(page).first().getByRole('button', { name: 'Hapus notifikasi' }).press('Enter');
  // Waits until the second notice has moved to the top. Pressing earlier could act on the row that
  // is being removed.
  await expect.poll(async () => (await titles())[0]).toBe(second);
  // No target is named: the key goes to whatever has the focus, so this works only if deleting
  // moved the focus to the next delete button.
  await page.keyboard.press('Enter');
  await expect.poll(async () => (await titles())[0]).toBe(third);
});

test('hundreds of notices load in steps, and only those in sight are rendered', async ({ page, service }) => {
  const answer = (count: number) =>
    service.control({
      do: 'answer',
      method: 'GET',
      path: '/notifications/inbox*',
      status: 200,
      body: { items: notices(count, () => ({})), unread: count },
    });
  await signIn(page, 'trader');
  await answer(50);
  await page.goto(NOWHERE);
  await bell(page).click();
  const more = inbox(page).getByRole('button', { name: 'Muat yang lebih lama' });
  // The longer list is set just before the button asks for more, so the first 50 grow to 500.
  await answer(500);
  await more.click();
  await expect(inbox(page).getByText('500', { exact: true }).first()).toBeVisible();
  // All 500 are loaded, but a small part of them may be in the document at once.
  expect(await rows(page).count()).toBeLessThan(40);
  await page.keyboard.press('Escape');
  await expect(inbox(page)).toBeHidden();
});

test.describe('in a page at 150% zoom', () => {
  // These sizes stand for a window of 1440 by 900 device pixels, since 960 and 600 are each
  // multiplied by 1.5.
  test.use({ viewport: { width: 960, height: 600 }, deviceScaleFactor: 1.5 });

  test('the row with the focus is always in view', async ({ page }) => {
    await signIn(page, 'trader');
    await page.goto(NOWHERE);
    await bell(page).click();
    await expect(rows(page).first()).toBeVisible();
    for (let press = 0; press < 60; press++) {
      await page.keyboard.press('Tab');
      // The whole page is searched for the focus, so this also holds for controls outside the
      // rows. A tenth of the element may be cut off.
      await expect(page.locator(':focus')).toBeInViewport({ ratio: 0.9 });
    }
  });
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  for (const { tab, menu, name } of [
    { tab: 'Nowhere', menu: 'Menu', name: /notifikasi belum dibaca/ },
    { tab: 'Trade', menu: 'Menu', name: 'Notifikasi' },
  ]) {
    test(`the menu of ${tab} opens the inbox, and Back closes it`, async ({ page }) => {
      await signIn(page, 'trader');
      await page.goto(`/?tab=${tab}`);
      await page.getByRole('button', { name: menu }).tap();
      await page.getByRole('button', { name }).tap();
      await expect(rows(page).first()).toBeVisible();
      // The sign-out button belongs to the menu, so its absence shows that the menu closed when
      // the inbox opened.
      await expect(page.getByRole('button', { name: 'Keluar' })).toBeHidden();
      expect(await accessibilityFaults(page)).toEqual([]);
      // Going back must use up the step that the inbox added, and leave the user on the same tab
      // and address.
      await page.goBack();
      await expect(inbox(page)).toBeHidden();
      await expect(page.getByRole('main', { name: tab })).toBeVisible();
      await expect(page).toHaveURL(`/?tab=${tab}`);
    });
  }
});
