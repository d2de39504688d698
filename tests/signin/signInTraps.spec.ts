/*
 * Drives sign-ins that go wrong or come in by unusual ways: tokens handed over in an address,
 * links that this tab never asked for, a cancelled second step, a lost network, a wrong clock and
 * broken storage. Tokens are fetched straight from the service, and an attempt started on the page
 * supplies the `next` value that a hand-over has to carry. Besides the screen, the tests read the
 * session in the tab's `cv.auth` entry and the service's log, because a wrong sign-in could happen
 * without being visible.
 */
import type { Page } from '@playwright/test';
import { expect, holdBack, screenOf, signIn, test } from '#tests/fixtures';
import { dashboard, enter, signInPage } from '#tests/signingIn';
import { runAhead } from '#tests/testClock';

/** Token as a sign-in with Google or Telegram would return it. */
async function tokenOf(page: Page, email: string): Promise<string> {
  // This request shares the cookies of the browser context but bypasses the page's scripts, so the
  // tab stores no session from it.
  const answer = await page.request.post('/api/v1/auth/jwt/login', {
    form: { username: email, password: 'corvane-demo' },
  });
  return (await answer.json()).access_token;
}

/**
 * Gives undefined when the tab has no session, because a missing entry is read as `{}`.
 */
const keptUser = (page: Page) =>
  page.evaluate(() => JSON.parse(sessionStorage.getItem('cv.auth') ?? '{}').state?.user?.id);

/** Starts a sign-in with Google. Returns `next` as Google hands it back, with the mark of this attempt. */
async function leaveForGoogle(page: Page): Promise<string> {
  await page.goto('/login');
  await page.getByRole('button', { name: 'Google' }).click();
  // The address may be read only after this heading has appeared. Before that, it could still be
  // the one of the sign-in page, and `next` would come out empty.
  await expect(page.getByRole('heading', { name: 'Sign in as …' })).toBeVisible();
  return new URL(page.url()).searchParams.get('next') ?? '';
}

/**
 * The keys become test titles, the functions build the addresses. The second one puts another host
 * in front of `next`, and the test still expects to end at `/`.
 */
const HAND_OVERS: Readonly<Record<string, (token: string, next: string) => string>> = {
  '/login#token=…': (token, next) => `/login?next=${encodeURIComponent(next)}#token=${token}`,
  '/login/oauth/complete?token=…': (token, next) =>
    `/login/oauth/complete?token=${token}&next=${encodeURIComponent(`//evil.example${next}`)}`,
};

for (const [address, handOver] of Object.entries(HAND_OVERS)) {
  test(`${address} signs in, and its token leaves the address before the first request`, async ({ page }) => {
    const token = await tokenOf(page, 'trader@corvane.test');
    const seen: string[] = [];
    // Notes the address that the page has at the moment it asks for its user, not the address of
    // the request.
    page.on('request', (request) => {
      if (request.url().endsWith('/auth/users/me')) seen.push(page.url());
    });
    await page.goto(handOver(token, await leaveForGoogle(page)));
    await expect(dashboard(page)).toBeVisible();
    await expect(page).toHaveURL('/');
    // The list must have exactly one entry, so a second request for the user fails too. The
    // pattern is anchored at the end: a remaining `#token=…` or `?token=…` would not match.
    expect(seen).toEqual([expect.stringMatching(/\/(login\?next=%2F|login\/oauth\/complete)$/)]);
  });

  test(`${address} reports an invalid token`, async ({ page }) => {
    await page.goto(handOver('dead', await leaveForGoogle(page)));
    await expect(page.getByRole('alert')).toBeVisible();
    // A refused token has to leave the address as well.
    expect(page.url()).not.toContain('dead');
  });
}

test('a link sent by a stranger never signs anybody in to the stranger’s account', async ({
  page,
  context,
  service,
}) => {
  await page.goto('/login');
  await page.getByRole('button', { name: 'Telegram' }).click();
  // Only the address is read. Following the link here would make the attempt this tab's own.
  const proof = await page.getByRole('link', { name: 'Somebody without an account' }).getAttribute('href');
  const token = await tokenOf(page, 'admin@corvane.test');
  // None of these addresses carries the `next` of an attempt begun in the tab that opens it.
  const links = [
    `/login#token=${token}`,
    `/login/oauth/complete?token=${token}`,
    '/login?partial=his',
    '/auth/2fa-challenge?partial=his&next=/?left=1',
    proof ?? '',
  ];
  // Covers a tab without a session, one with an attempt of its own under way, and one that is
  // already signed in.
  for (const who of ['nobody', 'somebody on the way to Google', 'trader'] as const) {
    // In a new tab, as e-mails and chats open links.
    const tab = await context.newPage();
    if (who === 'trader') await signIn(tab, who);
    for (const link of links) {
      // Started anew for each link, so that no link is tested against an attempt that the one
      // before may have ended.
      if (who.startsWith('somebody')) await leaveForGoogle(tab);
      await tab.goto(link);
      await expect(tab.getByRole('alert')).toContainText('Proses masuk ini tidak dimulai di sini.');
      await expect(tab.getByText('Telegram kamu sudah terverifikasi.')).toBeHidden();
      await expect(tab.getByRole('dialog')).toBeHidden();
      // The trader keeps the session from before, and the other two tabs still have none.
      expect(await keptUser(tab)).toBe(who === 'trader' ? who : undefined);
    }
  }
  // `tokenOf` calls nothing but `/auth/jwt/login`, so a cookie request for the administrator could
  // only come from one of the links.
  const sent = (await service.log()).filter(
    ({ path, user }) => path === '/auth/cookie/set' && user?.startsWith('admin'),
  );
  expect(sent).toEqual([]);
});

test('the sign-in page reacts to an address that changes while it is open', async ({ page }) => {
  await page.goto('/login');
  await expect(signInPage(page)).toBeVisible();
  // Changes the address without loading the page. `pushState` fires no `popstate` itself, so the
  // event is dispatched by hand.
  const go = (address: string) =>
    page.evaluate((to) => {
      history.pushState(null, '', to);
      window.dispatchEvent(new PopStateEvent('popstate'));
    }, address);
  await go('/login?oidc_error=oidc_token_expired&next=/settings');
  await expect(page.getByRole('alert')).toContainText('waktunya habis');
  // The error has left the address while `next` stays, which is why the sign-in below ends on the
  // settings.
  await expect(page).toHaveURL('/login?next=%2Fsettings');
  await enter(page, 'trader@corvane.test');
  await expect(screenOf(page, 'Settings')).toBeVisible();
});

test('an unknown error code is shown once, and text from a stranger never', async ({ page }) => {
  // The first text decodes to words with spaces. The second has only letters, digits and
  // underscores, as a real code might, so refusing spaces alone would not be enough.
  for (const words of ['call+0800+1234+now', 'call_us_at_18005550100_now']) {
    await page.goto(`/login?oidc_error=${words}`);
    await expect(page.getByRole('alert')).toContainText('(kode: unknown)');
  }
  await page.goto('/login?oidc_error=brand_new');
  await expect(page.getByRole('alert')).toContainText('(kode: brand_new)');
  await page.reload();
  await expect(signInPage(page)).toBeVisible();
  await expect(page.getByRole('alert')).toBeHidden();
});

test('a sign-in that is cancelled before the service answers does not happen', async ({ page, service }) => {
  await page.goto('/login');
  await enter(page, 'secure@corvane.test');
  const dialog = page.getByRole('dialog', { name: 'Verifikasi dua langkah' });
  // Fetched before the next step replaces the answer of the very address that `tokenOf` uses.
  const token = await tokenOf(page, 'trader@corvane.test');
  await service.control({
    do: 'answer',
    method: 'POST',
    path: '/auth/jwt/login',
    status: 200,
    body: { access_token: token },
  });
  // Keeps the exchange open until the dialog is cancelled, so that the successful answer reliably
  // comes too late.
  const letGo = await holdBack(page, /jwt\/login/);
  await dialog.getByLabel('Kode').fill('123456');
  const answered = page.waitForResponse('**/auth/jwt/logout');
  await dialog.getByRole('button', { name: 'Verifikasi' }).click();
  await dialog.getByRole('button', { name: 'Batal' }).click();
  letGo();
  // The sign-out request shows that the page has dealt with the late token. Checking earlier could
  // pass before the answer had any effect.
  await answered;
  await expect(signInPage(page)).toBeVisible();
  expect(await keptUser(page)).toBeUndefined();
});

test('a returning user is signed in as soon as the network is back', async ({ page, context, service }) => {
  await signIn(page, 'trader');
  // The cookie remains, so it is all that can bring the user back.
  await page.evaluate(() => sessionStorage.clear());
  await service.control({ do: 'answer', method: 'POST', path: '/auth/cookie/refresh', cut: 'before' });
  const failed = page.waitForEvent('requestfailed');
  await page.goto('/login');
  // Without this wait, the network could return before the first attempt has failed, and nothing
  // would be retried.
  await failed;
  await expect(signInPage(page)).toBeVisible();
  // Going offline and back makes the browser fire its `online` event.
  await context.setOffline(true);
  await context.setOffline(false);
  await expect(dashboard(page)).toBeVisible();
});

test('a device whose clock is hours behind can be used', async ({ page }) => {
  // The shift is -18,000,000 ms, five hours back. An init script runs in every new document, so
  // the clock is still wrong after the reload.
  await page.addInitScript(runAhead, -5 * 3600_000);
  await page.goto('/login');
  await enter(page, 'trader@corvane.test');
  await expect(dashboard(page)).toBeVisible();
  await page.reload();
  await expect(dashboard(page)).toBeVisible();
});

/**
 * These functions run inside the page, so they can use nothing from this module. With `full`,
 * reading still works and writing throws; with `blocked`, even touching `localStorage` or
 * `sessionStorage` throws, and no `BroadcastChannel` can be created.
 */
const STORAGES = {
  full: () => {
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError');
    };
  },
  blocked: () => {
    const refuse = () => {
      throw new DOMException('blocked', 'SecurityError');
    };
    for (const name of ['localStorage', 'sessionStorage']) Object.defineProperty(window, name, { get: refuse });
    Object.assign(window, { BroadcastChannel: refuse });
  },
};

for (const [what, spoil] of Object.entries(STORAGES)) {
  test(`a ${what} storage does not prevent a sign-in`, async ({ page }) => {
    await page.addInitScript(spoil);
    await page.goto('/login?ref=TRADER');
    const cookieSet = page.waitForResponse('**/auth/cookie/set');
    await enter(page, 'trader@corvane.test');
    await expect(dashboard(page)).toBeVisible();
    // The session cannot be kept in storage here, so the reload depends on the cookie. Reloading
    // before it is set would lose the sign-in.
    await cookieSet;
    await page.reload();
    await expect(dashboard(page)).toBeVisible();
  });
}

test('a dialog whose code failed to load opens after a reload, which the page offers', async ({ page }) => {
  await page.goto('/login');
  const reset = page.getByRole('button', { name: 'Atur ulang' });
  await page.route(/ResetDialog/, (route) => route.abort());
  await reset.click();
  await expect(page.getByRole('alert')).toContainText('Halaman ini tidak bisa dimuat');
  await page.unroute(/ResetDialog/);
  // Waiting for the new document keeps the next click from landing on the old page, where the
  // dialog's code has failed.
  const reloaded = page.waitForEvent('domcontentloaded');
  await page.getByRole('button', { name: 'Coba lagi' }).click();
  await reloaded;
  await reset.click();
  await expect(page.getByRole('dialog', { name: 'Atur ulang kata sandi' })).toBeVisible();
});
