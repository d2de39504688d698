/*
 * Checks on the workbench's data page that tables and changes stay right when answers are late,
 * refused or lost, and when users click twice. A test signs in, opens the page and waits for a
 * known state before it acts, since an empty table could also mean that nothing has loaded yet. It
 * then compares what the page shows with the service's log, which tells how many requests really
 * arrived. UNHEARD and CHANGES hold cases from which loops build tests, so a new entry is tested
 * without further code.
 */
import type { Page } from '@playwright/test';
import type { ControlCommand } from '#service/controlCommands';
import { expect, holdBack, restHand, signIn, test } from '#tests/fixtures';
import { runAhead } from '#tests/testClock';

test.use({ build: 'workbench' });

/** Table rows of a pair, or of all pairs. */
const rows = (page: Page, table: string, pair = 'USDT') =>
  page.getByRole('table', { name: table }).getByRole('row').filter({ hasText: pair });
const openData = (page: Page) => page.goto('/workbench/data');

test('a reload shows the last positions before the service answers', async ({ page, service }) => {
  await signIn(page, 'trader');
  await openData(page);
  const positions = rows(page, 'Positions');
  await expect(positions).not.toHaveCount(0);
  const known = await positions.count();

  // From here on the service reports no positions, so rows seen after the reload can only come
  // from what the browser has kept. The high count covers repeated requests.
  await service.control({ do: 'answer', method: 'GET', path: '/positions', status: 200, body: [], times: 9 });
  const letAnswersCome = await holdBack(page, /api\/v1\/positions$/);
  await page.addInitScript(runAhead, 60_000);
  await page.reload();
  // No answer has been let through yet. Once it is, the empty list must replace the kept rows.
  await expect(positions).toHaveCount(known);
  letAnswersCome();
  await expect(positions).toHaveCount(0);
});

test('a user without an exchange key never asks for positions', async ({ page, service }) => {
  await signIn(page, 'new');
  await openData(page);
  await expect(page.getByText('credentials').locator('..')).toContainText('success');
  // That something is not sent can't be waited for, so the test gives a wrong request 300 ms to
  // show up after the credentials have loaded.
  await page.waitForTimeout(300);
  // Logged paths lack the "/api/v1" of the browser's URLs, which is why the pattern can be tied to
  // the start.
  expect((await service.log()).map(({ path }) => path)).not.toContainEqual(
    expect.stringMatching(/^\/(positions|orders)/),
  );
});

test('a position is listed from the moment it is ordered until it is closed', async ({ page, service }) => {
  await signIn(page, 'trader');
  await openData(page);
  await expect(rows(page, 'Positions')).not.toHaveCount(0);
  // The order takes 60 seconds to fill, long enough to see it "On its way". Moving the service's
  // clock by 60,000 ms then fills it without a real wait.
  await service.control({ do: 'setFillTime', seconds: 60 });
  await page.getByRole('button', { name: 'Buy XRPUSDT' }).click();
  const position = rows(page, 'Positions', 'XRPUSDT');
  await expect(position).toContainText('On its way');
  await service.control({ do: 'moveClock', ms: 60_000 });
  await position.getByRole('button', { name: 'Close' }).click();
  await expect(position).toHaveCount(0);
  await expect(page.getByText('Posisi ditutup')).toBeVisible();
});

const BUY = 'Buy XRPUSDT';
const orders = async (service: { log(): Promise<readonly { path: string }[]> }) =>
  (await service.log()).filter(({ path }) => path === '/trade/place').length;

test('a double click places one order', async ({ page, service }) => {
  await signIn(page, 'trader');
  await openData(page);
  await expect(rows(page, 'Positions')).not.toHaveCount(0);
  // The wait is set up before the click, because an answer that came earlier would be missed.
  const answer = page.waitForResponse('**/trade/place');
  await page.getByRole('button', { name: BUY }).dblclick();
  await expect(rows(page, 'Positions', 'XRPUSDT')).toHaveCount(1);
  await answer;
  await restHand(page);
  expect(await orders(service)).toBe(1);
  // A later click is meant as another order.
  await page.getByRole('button', { name: BUY }).click();
  await expect.poll(() => orders(service)).toBe(2);
});

test('holding Enter down places one order', async ({ page, service }) => {
  await signIn(page, 'trader');
  await openData(page);
  await expect(rows(page, 'Positions')).not.toHaveCount(0);
  await page.getByRole('button', { name: BUY }).focus();
  // Repeated `down` calls without an `up` send keydown events marked as repeats, as a held key
  // does. 30 rounds of 50 ms hold it for about 1.5 seconds.
  for (let repeat = 0; repeat < 30; repeat += 1) {
    await page.keyboard.down('Enter');
    await page.waitForTimeout(50);
  }
  expect(await orders(service)).toBe(1);
});

test('a double click closes one position, and not the next one that moves into its place', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader');
  await openData(page);
  // The locator is looked up anew at each use. Once the first row has gone, `close.first()` is the
  // button of the next position, the very one a second click could hit.
  const close = rows(page, 'Positions').getByRole('button', { name: 'Close' });
  await expect(close).not.toHaveCount(0);
  const open = await close.count();
  // With a single position there would be no next one to move up, and the test would prove
  // nothing.
  expect(open).toBeGreaterThan(1);
  await close.first().dblclick();
  await expect(page.getByText('Posisi ditutup')).toBeVisible();
  await expect(close).toHaveCount(open - 1);
  expect((await service.log()).filter(({ path }) => path.endsWith('/close'))).toHaveLength(1);
  // A moment later, a click on the next position counts.
  await restHand(page);
  await close.first().click();
  await expect(close).toHaveCount(open - 2);
});

/** Ways in which the service places the order, but the client gets no usable answer. */
const UNHEARD = {
  "a gateway's 502": async (page: Page) => {
    // The request is passed on, so the order exists at the service, but its real answer is dropped
    // and the page gets a 502 with HTML instead.
    await page.route('**/trade/place', async (route) => {
      await route.fetch();
      await route.fulfill({ status: 502, contentType: 'text/html', body: '<h1>Bad gateway</h1>' });
    });
  },
  'a lost answer': async (_: Page, service: { control(command: ControlCommand): Promise<void> }) => {
    // `cut: 'after'` breaks the connection only after the service has carried out the request.
    await service.control({ do: 'answer', method: 'POST', path: '/trade/place', cut: 'after' });
  },
};

for (const [what, prepare] of Object.entries(UNHEARD)) {
  test(`an order placed despite ${what} stays listed until its position appears`, async ({ page, service }) => {
    await signIn(page, 'trader');
    await openData(page);
    await expect(rows(page, 'Positions')).not.toHaveCount(0);
    await service.control({ do: 'setRealtime', on: false });
    // Keeps the order unfilled during the reload below, so that its row can't come from a position
    // that already exists.
    await service.control({ do: 'setFillTime', seconds: 60 });
    await prepare(page, service);
    await page.getByRole('button', { name: BUY }).click();
    // The message says that the order may still have been sent. "ORDER GAGAL" would say that it
    // failed, which the client can't know here.
    await expect(page.getByText('MUNGKIN tetap terkirim')).toBeVisible();
    await expect(page.getByText('ORDER GAGAL')).toBeHidden();
    const position = rows(page, 'Positions', 'XRPUSDT');
    await expect(position).toContainText('On its way');
    // Many users reload a page that reports a lost connection.
    await page.reload();
    await expect(position).toContainText('On its way');
    await service.control({ do: 'moveClock', ms: 60_000 });
    await expect(position.getByRole('button', { name: 'Close' })).toBeVisible();
    // The position must take the place of the waiting entry, not stand beside it.
    await expect(position).toHaveCount(1);
    expect(await orders(service)).toBe(1);
  });
}

/** The ready-made trader has one resting order on this pair. */
const RESTING = 'SOLUSDT';
const cancel = (page: Page) => rows(page, 'Resting orders', RESTING).getByRole('button', { name: 'Cancel' }).click();

/**
 * Each entry names the request to disturb, the action that sends it, and checks for the state
 * after and before the change. `as const` keeps words such as 'answer' as literal types, so that
 * the spread object still fits a control command.
 */
const CHANGES = {
  'cancelling an order': {
    request: { do: 'answer', method: 'DELETE', path: '/orders/*' },
    run: cancel,
    isDone: (page: Page) => expect(rows(page, 'Resting orders', RESTING)).toHaveCount(0),
    isUndone: (page: Page) => expect(rows(page, 'Resting orders', RESTING)).toHaveCount(1),
  },
  'saving preferences': {
    request: { do: 'answer', method: 'PATCH', path: '/profile/preferences' },
    run: (page: Page) => page.getByText('English', { exact: true }).click(),
    isDone: (page: Page) => expect(page.getByRole('radio', { name: 'English' })).toBeChecked(),
    isUndone: (page: Page) => expect(page.getByRole('radio', { name: 'Indonesia' })).toBeChecked(),
  },
} as const;

for (const [what, { request, run, isDone, isUndone }] of Object.entries(CHANGES)) {
  test.describe(what, () => {
    // Counts by method alone, so the numbers hold only while the page sends no other request with
    // that method.
    const requests = async (service: { log(): Promise<readonly { method: string }[]> }) =>
      (await service.log()).filter(({ method }) => method === request.method).length;

    test.beforeEach(async ({ page }) => {
      await signIn(page, 'trader');
      await openData(page);
      // Also waits for the data: before it loads, "no such row" would already look like a
      // cancelled order.
      await isUndone(page);
    });

    test('a refused token is renewed, and the change is made once', async ({ page, service }) => {
      await service.control({ ...request, status: 401 });
      await run(page);
      await isDone(page);
      // One refused request plus one repeat with the new token makes 2.
      await expect.poll(() => requests(service)).toBe(2);
    });

    test('an ended session leads to the sign-in page', async ({ page, service }) => {
      // The renewal that follows this 401 is refused as well, so the client has no token left with
      // which to repeat the change.
      await service.control({ ...request, status: 401 });
      // The sign-in page tries the cookie once more.
      await service.control({ do: 'answer', method: 'POST', path: '/auth/cookie/refresh', status: 401, times: 2 });
      await run(page);
      await expect(page).toHaveURL('/login');
    });

    test('after too many requests the user is told, and nothing is sent again', async ({ page, service }) => {
      await service.control({ ...request, status: 429, body: '' });
      await run(page);
      await expect(page.getByText('Terlalu banyak permintaan')).toBeVisible();
      // The page may show the change before the answer comes, but after a 429 it has to show the
      // old state.
      await isUndone(page);
      expect(await requests(service)).toBe(1);
    });

    test('a lost answer is not called a failure, and the actual result is shown', async ({ page, service }) => {
      await service.control({ ...request, cut: 'after' });
      await run(page);
      // The message says that the change may still go through. It did, so the page must end up
      // showing it without sending it twice.
      await expect(page.getByText('MUNGKIN tetap berjalan')).toBeVisible();
      await isDone(page);
      expect(await requests(service)).toBe(1);
    });
  });
}
