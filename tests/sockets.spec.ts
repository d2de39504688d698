/*
 * Checks the private and the public socket when prices move, connections break, a session ends or
 * the user signs out. The first three tests read the state from the workbench, which has to report
 * both sockets as open before anything is disturbed. The last one watches the sockets of the
 * application itself.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

test.use({ build: 'workbench' });

/**
 * Finds the `dd` that directly follows the `dt` with this text.
 */
const value = (page: Page, name: string) => page.locator('dt', { hasText: name }).locator('+ dd');

async function openSockets(page: Page): Promise<void> {
  await page.goto('/workbench/sockets');
  await expect(value(page, 'private socket')).toHaveText('open');
  await expect(value(page, 'public socket')).toHaveText('open');
}

test.beforeEach(({ page }) => signIn(page, 'trader'));

test('the price follows the market, also after a lost connection', async ({ page, service }) => {
  await openSockets(page);
  const price = value(page, 'BTCUSDT');
  await service.control({ do: 'setPrice', symbol: 'BTCUSDT', price: 50_000 });
  // Accepts 49,000 to 50,999, so the price may move a little after it is set.
  await expect(price).toHaveText(/^(49|50)\d{3}/);

  // Refusing comes before closing. Otherwise the client could reconnect at once, and `closed`
  // might never be seen.
  await service.control({ do: 'refuseSockets', socket: 'public', refuse: true });
  await service.control({ do: 'closeSockets', socket: 'public', code: 1012 });
  await expect(value(page, 'public socket')).toHaveText('closed');
  // Set while the socket is down, so the new price can show up only after the connection is back.
  await service.control({ do: 'setPrice', symbol: 'BTCUSDT', price: 70_000 });
  await service.control({ do: 'refuseSockets', socket: 'public', refuse: false });
  await expect(price).toHaveText(/^(69|70)\d{3}/, { timeout: 10_000 });
});

test('an order cancelled in one tab goes from the other', async ({ page, context }) => {
  await openSockets(page);
  const orders = value(page, 'resting orders');
  // An empty text would be read as 0, and the test would then wait for -1.
  await expect(orders).not.toBeEmpty();
  const before = Number(await orders.textContent());
  const other = await context.newPage();
  await signIn(other, 'trader');
  await other.goto('/workbench/data');
  await other.getByRole('button', { name: 'Cancel' }).first().click();
  // Polling would bring it only after half a minute.
  await expect(orders).toHaveText(String(before - 1));
});

test('a session that the service has ended is not connected again and again', async ({ page, service }) => {
  await openSockets(page);
  // Revoked first, so that the attempt to reconnect meets a session that has already ended.
  await service.control({ do: 'revoke', email: 'trader@corvane.test' });
  await service.control({ do: 'closeSockets', socket: 'private', code: 1012 });
  await expect(value(page, 'private socket')).toHaveText('error');
  // The socket was closed with 1012, so 4003 comes from a later attempt.
  await expect(value(page, 'its last close')).toHaveText('4003');
});

test('the application keeps both sockets open on every tab, and closes them with a sign-out', async ({ page }) => {
  const opened: string[] = [];
  const closed: string[] = [];
  page.on('websocket', (socket) => {
    const { pathname } = new URL(socket.url());
    opened.push(pathname);
    socket.on('close', () => closed.push(pathname));
  });
  await page.goto('/');
  const both = ['/api/v1/ws', '/api/v1/ws/public'];
  // Sorted, because either socket may open first.
  await expect.poll(() => opened.toSorted()).toEqual(both);
  await page.getByRole('banner').getByRole('link', { name: 'Markets' }).click();
  await expect(page.getByRole('heading', { name: 'Markets' })).toBeVisible();
  expect(closed).toEqual([]);
  await page.getByRole('button', { name: 'Akun' }).click();
  await page.getByRole('menuitem', { name: 'Keluar' }).click();
  await expect.poll(() => closed.toSorted()).toEqual(both);
  // Still two after the change of tab and the sign-out, so no socket was opened a second time.
  expect(opened).toHaveLength(2);
});
