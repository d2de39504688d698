/*
 * Checks that prices, orders and connection states in the browser keep up with the service when
 * its public or private socket is closed, refused or silent. Each test starts signed in as the
 * trader, and most then wait in `openSockets` until both connections stand. `service.control`
 * disturbs the sockets from the service's side, while `placeElsewhere` changes the orders by
 * requests of its own that the page doesn't see. Counts are read before a change and compared with
 * the old number plus or minus the change, so the order of these steps matters.
 */
import type { Page } from '@playwright/test';
import type { OrderDraft } from '#records/trading';
import { expect, NOWHERE, type Service, screenOf, signIn, test } from '#tests/fixtures';
import { signOut } from '#tests/signingIn';
import { order } from '#workbench/calls/sampleBodies';

test.use({ build: 'workbench' });

/**
 * Takes the `dd` right after the `dt` that contains the name. `hasText` matches parts of a text,
 * so the name must occur in one `dt` only.
 */
const value = (page: Page, name: string) => page.locator('dt', { hasText: name }).locator('+ dd');

async function openSockets(page: Page): Promise<void> {
  await page.goto('/workbench/sockets');
  // Waits for both connections, so that a later command to close or silence them finds something
  // to act on.
  await expect(value(page, 'private socket')).toHaveText('open');
  await expect(value(page, 'public socket')).toHaveText('open');
}

test.beforeEach(({ page }) => signIn(page, 'trader'));

/** Places an order as the trader would on another device. */
async function placeElsewhere({ origin }: Service, body: OrderDraft): Promise<void> {
  // Signs in separately, so the order is sent with a token of its own and the page's session is
  // left alone. As `URLSearchParams`, the body goes out as a form.
  const form = new URLSearchParams({ username: 'trader@corvane.test', password: 'corvane-demo' });
  const { access_token: token } = await (
    await fetch(`${origin}/api/v1/auth/jwt/login`, { method: 'POST', body: form })
  ).json();
  const answer = await fetch(`${origin}/api/v1/trade/place`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/json' },
    body: JSON.stringify({ ...body, client_order_id: crypto.randomUUID() }),
  });
  // A refused order fails here at once, and not later as a count that never changes.
  expect(answer.status).toBe(200);
}

test('the price follows the market, also after a lost connection', async ({ page, service }) => {
  await openSockets(page);
  const price = value(page, 'BTCUSDT');
  await service.control({ do: 'setPrice', symbol: 'BTCUSDT', price: 50_000 });
  // Leaves room for a price a little off the one that was set: 49870 and 50120 both match, 51000
  // does not.
  await expect(price).toHaveText(/^(49|50)\d{3}/);

  // Refusing comes before closing. The other way round, the page could connect again at once and
  // `closed` might never be seen.
  await service.control({ do: 'refuseSockets', socket: 'public', refuse: true });
  await service.control({ do: 'closeSockets', socket: 'public', code: 1012 });
  await expect(value(page, 'public socket')).toHaveText('closed');
  // Set while the page is cut off, so it can show this price only after it has recovered the
  // connection.
  await service.control({ do: 'setPrice', symbol: 'BTCUSDT', price: 70_000 });
  await service.control({ do: 'refuseSockets', socket: 'public', refuse: false });
  await expect(price).toHaveText(/^(69|70)\d{3}/);
});

// Each key completes the title of a test, and its function is the occasion on which the page
// should notice that its connections are dead.
for (const [when, notice] of Object.entries({
  'after a while': (page: Page) => page.clock.fastForward(60_000),
  'when somebody looks at the page again': async (page: Page) => {
    // Half the time of the first case; the event then tells the page that it is being looked at.
    await page.clock.fastForward(30_000);
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  },
  'when the network has changed': async (page: Page) => {
    // Going offline and back makes the browser fire its `offline` and `online` events in the page.
    await page.context().setOffline(true);
    await page.context().setOffline(false);
  },
})) {
  test(`silent connections are replaced ${when}`, async ({ page, service }) => {
    // Installed before the page opens, so that the page's timers run on the clock that
    // `fastForward` moves.
    await page.clock.install();
    await openSockets(page);
    const price = value(page, 'BTCUSDT');
    await expect(price).not.toBeEmpty();
    const orders = value(page, 'resting orders');
    await expect(orders).not.toBeEmpty();
    // Both sockets fall silent before the price and the orders change, so the old connections
    // can't bring the news.
    await service.control({ do: 'cutOffSockets', socket: 'public' });
    await service.control({ do: 'cutOffSockets', socket: 'private' });
    await service.control({ do: 'setPrice', symbol: 'BTCUSDT', price: 70_000 });
    const before = Number(await orders.textContent());
    await placeElsewhere(service, order);
    await notice(page);
    await expect(price).toHaveText(/^(69|70)\d{3}/);
    await expect(orders).toHaveText(String(before + 1));
  });
}

test('an order cancelled in one tab disappears from the other', async ({ page, context }) => {
  await openSockets(page);
  const orders = value(page, 'resting orders');
  await expect(orders).not.toBeEmpty();
  const before = Number(await orders.textContent());
  const other = await context.newPage();
  // A new tab doesn't share the session storage of the first one, so it needs a sign-in of its
  // own.
  await signIn(other, 'trader');
  await other.goto('/workbench/data');
  await other.getByRole('button', { name: 'Cancel' }).first().click();
  // Polling would show it only after half a minute.
  await expect(orders).toHaveText(String(before - 1));
});

test('the socket stops reconnecting when the service has ended the session', async ({ page, service }) => {
  await openSockets(page);
  // Revoked before the close, so that a new connection already meets the ended session. The page
  // must end in `error` and not `closed`, and its last close must read 4003 and not the 1012 sent
  // here.
  await service.control({ do: 'revoke', email: 'trader@corvane.test' });
  await service.control({ do: 'closeSockets', socket: 'private', code: 1012 });
  await expect(value(page, 'private socket')).toHaveText('error');
  await expect(value(page, 'its last close')).toHaveText('4003');
});

test('both sockets stay open while the user changes tabs, and close with a sign-out', async ({ page }) => {
  const opened: string[] = [];
  const closed: string[] = [];
  // Listens before the page is opened, or sockets opened during loading would be missed.
  page.on('websocket', (socket) => {
    const { pathname } = new URL(socket.url());
    opened.push(pathname);
    socket.on('close', () => closed.push(pathname));
  });
  await page.goto(NOWHERE);
  const both = ['/api/v1/ws', '/api/v1/ws/public'];
  // Sorted, because the two sockets may open in either order; the same holds for closing.
  await expect.poll(() => opened.toSorted()).toEqual(both);
  await page.getByRole('banner').getByRole('link', { name: 'Markets' }).click();
  await expect(screenOf(page, 'Markets')).toBeVisible();
  expect(closed).toEqual([]);
  await signOut(page);
  await expect.poll(() => closed.toSorted()).toEqual(both);
  // A socket that was replaced on the way would be a third entry.
  expect(opened).toHaveLength(2);
});

test('a new position shows at once after a hundred events, even while older requests hang', async ({
  page,
  service,
}) => {
  await page.goto('/workbench/data');
  const positions = page.getByRole('table', { name: 'Positions' });
  await expect(positions.getByRole('button', { name: 'Close' })).not.toHaveCount(0);
  await service.control({ do: 'setFillTime', seconds: 0 });
  // Set only after the table has filled, so it is a refetch that hangs. Its answer takes 60
  // seconds, three times what the last line allows, so a newer request has to bring the position.
  await service.control({ do: 'answer', method: 'GET', path: '/positions', delayMs: 60_000 });
  const event = { type: 'trade.lifecycle.filled' };
  for (let i = 0; i < 100; i++) await service.control({ do: 'push', socket: 'private', frame: event });
  // A market order has no price of its own, and with a fill time of zero it becomes a position
  // instead of resting.
  await placeElsewhere(service, { ...order, type: 'market', price: null, tp_price: null });
  // Long before the hanging request is answered, and before the next poll.
  await expect(positions).toContainText('XRPUSDT', { timeout: 20_000 });
});

test('without its event socket a page polls more often, and refetches once it is connected again', async ({
  page,
  service,
}) => {
  await page.clock.install();
  await openSockets(page);
  const orders = value(page, 'resting orders');
  await expect(orders).not.toBeEmpty();
  const before = Number(await orders.textContent());
  await service.control({ do: 'refuseSockets', socket: 'private', refuse: true });
  await service.control({ do: 'closeSockets', socket: 'private', code: 1012 });
  await expect(value(page, 'private socket')).toHaveText('closed');
  await placeElsewhere(service, order);
  // Five seconds are enough only if the page polls faster than usual: at one request in half a
  // minute the count would still be the old one.
  await page.clock.fastForward(5_000);
  await expect(orders).toHaveText(String(before + 1));
  // Placed while the socket is still refused, so its event can't arrive there. The count of two
  // more depends on fetching again.
  await placeElsewhere(service, { ...order, pair: 'DOGEUSDT', price: '0.05', sl_price: '0.04', qty: '1000' });
  await service.control({ do: 'refuseSockets', socket: 'private', refuse: false });
  await expect(value(page, 'private socket')).toHaveText('open');
  await expect(orders).toHaveText(String(before + 2));
});
