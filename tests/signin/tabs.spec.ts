/*
 * Follows sessions across tabs, reloads, sleeps and sign-outs, and checks that a tab neither takes
 * over another user's session nor loses its own. Each tab keeps its session in its own session
 * storage, while the tabs of a `context` share their cookies, and the conflicts tested here arise
 * between the two. Time exists twice: `moveClock` moves the service's clock and `page.clock` the
 * browser's, so a sleep has to move both. Answers are delayed, held back or replaced to fix the
 * order of events, and waits are registered before the step that triggers them.
 */
import type { Page } from '@playwright/test';
import { expect, holdBack, NOWHERE, nowhere, screenOf, signIn, test } from '#tests/fixtures';
import { dashboard, enter, signInPage, signOut } from '#tests/signingIn';

const MINUTE = 60_000;

const openMarkets = (page: Page) => page.getByRole('banner').getByRole('link', { name: 'Markets' }).click();

/** Id of the user whose session the tab holds. */
const userOf = (page: Page): Promise<unknown> =>
  page.evaluate(() => JSON.parse(sessionStorage.getItem('cv.auth') ?? '{}').state?.user?.id);

/** Checks that the sign-in page stays, also after a second in which the page could still move on. */
async function restsOnSignInPage(page: Page): Promise<void> {
  await expect(signInPage(page)).toBeVisible();
  // A real second, which also passes when the page's own clock is a simulated one.
  await page.waitForTimeout(1000);
  await expect(signInPage(page)).toBeVisible();
}

/**
 * Each key completes a test title, and each function is the first thing the user does after the
 * sleep.
 */
const WAYS_BACK: Readonly<Record<string, (page: Page) => Promise<unknown>>> = {
  'with a click': openMarkets,
  'with a reload': (page) => page.reload(),
  'with a click, and once more because the sign-in page does not come': async (page) => {
    // The empty handler never answers, so the first move to the sign-in page hangs. `times: 1`
    // lets the next one through.
    await page.route('**/login?next=*', () => {}, { times: 1 });
    await Promise.all([page.waitForRequest('**/login?next=*'), openMarkets(page)]);
    await page.goto('/?tab=Markets');
  },
};

for (const [how, comeBack] of Object.entries(WAYS_BACK)) {
  test(`a trader’s tab never takes over an administrator’s session after a long sleep: back ${how}`, async ({
    page,
    context,
    service,
  }) => {
    // Installed before the first page loads, so that the page's timers belong to the simulated
    // clock from the start.
    await page.clock.install();
    await signIn(page, 'trader');
    await page.goto(NOWHERE);
    await expect(nowhere(page)).toBeVisible();
    const other = await context.newPage();
    // Both tabs share their cookies, so from here on the cookie is the administrator's while the
    // first tab still holds the trader's session.
    await signIn(other, 'admin');

    await service.control({ do: 'moveClock', ms: 20 * MINUTE });
    // Changes the time without firing the timers that fell due, as when a computer wakes up.
    // Nothing has renewed the session when the user comes back.
    await page.clock.setSystemTime(service.now() + 20 * MINUTE);
    await comeBack(page);
    await restsOnSignInPage(page);
    // Opening an address afresh must not fetch the administrator's session either.
    for (const address of ['/login', '/?tab=Trade']) {
      await page.goto(address);
      await restsOnSignInPage(page);
    }

    // The trader's own session may be restored.
    await signIn(other, 'trader');
    await page.goto(NOWHERE);
    await expect(nowhere(page)).toBeVisible();
    expect(await userOf(page)).toBe('trader');
  });
}

test('a user who has entered an e-mail address is not signed in as somebody else', async ({
  page,
  context,
  service,
}) => {
  await signIn(await context.newPage(), 'admin');
  // Refused after two seconds, so the trader's sign-in is still pending when the cookie's answer
  // arrives.
  await service.control({ do: 'answer', method: 'POST', path: '/auth/jwt/login', delayMs: 2000, status: 401 });
  const restored = page.waitForResponse('**/auth/cookie/refresh');
  // Holds back the restoring of the administrator's session until the form has been sent.
  const letCookieAnswer = await holdBack(page, /auth\/cookie\/refresh/);
  await page.goto('/login');
  await enter(page, 'trader@corvane.test');
  letCookieAnswer();
  await restored;
  // The alert shows that the refusal has arrived. Until then, the page would rest on the sign-in
  // form anyway.
  await expect(page.getByRole('alert')).toBeVisible();
  await restsOnSignInPage(page);
});

test('a page restored by Back without a session reloads: a link that it has may be used up', async ({ page }) => {
  await page.goto('/reset-password?token=once');
  await expect(page.getByLabel('Kata sandi baru', { exact: true })).toBeVisible();
  await page.evaluate(() => {
    // As after a sign-in and a sign-out.
    sessionStorage.clear();
    // `persisted: true` is how browsers mark a page that returns from the back/forward cache.
    window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  });
  // The form was open before, so this alert shows that the page has started anew and no longer
  // finds the token in its address.
  await expect(page.getByRole('alert')).toContainText('Tautan ini tidak lengkap.');
});

test('a page restored by Back reloads if the tab has another user’s session by now', async ({ page }) => {
  await signIn(page, 'admin');
  // Saved as text before the trader signs in over it in the same tab, and put back below.
  const admins = await page.evaluate(() => sessionStorage.getItem('cv.auth') ?? '');
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await expect(nowhere(page)).toBeVisible();
  // This browser never restores pages from a cache as others do, so the test simulates it.
  const startsAnew = page.waitForEvent('domcontentloaded');
  await page.evaluate((session) => {
    sessionStorage.setItem('cv.auth', session);
    window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  }, admins);
  await startsAnew;
  await page.getByRole('button', { name: 'Akun' }).click();
  await expect(page.getByRole('menu')).toContainText('admin@corvane.test');
});

test('a tab that was on another site during a sign-out is signed out when it comes back', async ({ page, context }) => {
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await expect(nowhere(page)).toBeVisible();
  // This page does not belong to the client.
  await page.goto('/control/log');
  const other = await context.newPage();
  await signIn(other, 'trader');
  await other.goto(NOWHERE);
  // The first tab shows a page outside the client at this moment, so none of the client's code
  // there can hear of the sign-out.
  await signOut(other);
  await expect(signInPage(other)).toBeVisible();
  await page.goBack();
  await restsOnSignInPage(page);

  await enter(page, 'trader@corvane.test');
  await expect(nowhere(page)).toBeVisible();
  // The earlier sign-out must not be applied to the new session when the page starts again.
  await page.reload();
  await expect(nowhere(page)).toBeVisible();
});

test('a new sign-in after an ended session leads back to the same page', async ({ page, service }) => {
  await signIn(page, 'trader');
  await page.goto('/?tab=Trade&pair=SOLUSDT');
  await expect(page.getByRole('main', { name: 'Trade' })).toBeVisible();
  await service.control({ do: 'revoke', email: 'trader@corvane.test' });
  // Nothing is clicked after the session is revoked: the page has to notice by itself.
  await expect(signInPage(page)).toBeVisible();
  await enter(page, 'trader@corvane.test');
  await expect(page).toHaveURL('/?tab=Trade&pair=SOLUSDT');
});

test('a request that is refused with every token leads to the sign-in page, not into a loop', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader');
  // With 999 refusals in store, a renewed token does not help either.
  await service.control({ do: 'answer', method: 'GET', path: '/profile/preferences', times: 999, status: 401 });
  const loads: string[] = [];
  page.on('domcontentloaded', () => loads.push(page.url()));
  await page.goto(NOWHERE);
  await restsOnSignInPage(page);
  // One load is `NOWHERE`, the other the move to the sign-in page. A loop would add more during
  // the second that `restsOnSignInPage` waits. The listener was added after the sign-in, so that
  // one's loads do not count.
  expect(loads).toHaveLength(2);
});

test('a cookie that is set late does not outlive the sign-out after it', async ({ page, context, service }) => {
  await page.clock.install();
  // In the first round the cookie's answer takes 2 seconds and is awaited. In the second it takes
  // 8, and the page's clock runs 6 seconds ahead, after which the request has been abandoned.
  for (const [patience, delayMs] of [
    ['waits for it', 2000],
    ['has given it up', 8000],
  ] as const) {
    await page.goto('/login');
    await service.control({ do: 'answer', method: 'POST', path: '/auth/cookie/set', delayMs });
    const cookieComes = page.waitForEvent('requestfinished', (request) => request.url().endsWith('/cookie/set'));
    const isGivenUp = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/cookie/set'));
    await Promise.all([page.waitForRequest('**/cookie/set'), enter(page, 'trader@corvane.test')]);
    if (patience === 'has given it up') {
      await page.clock.runFor(6000);
      await isGivenUp;
    }
    await expect(dashboard(page)).toBeVisible();
    await signOut(page);
    await expect(signInPage(page)).toBeVisible();
    // An abandoned request gives no sign of when the service is done with it, so the second round
    // waits 8000 + 500 ms of real time. Checking sooner could miss a cookie that is still to come.
    await Promise.race([cookieComes, isGivenUp.then(() => page.waitForTimeout(delayMs + 500))]);
    await page.reload();
    await restsOnSignInPage(page);
    await expect.poll(async () => (await context.cookies()).map(({ name }) => name)).not.toContain('cv_session');
  }
});

test('a cookie that is cleared late does not take the one of the next sign-in with it', async ({
  page,
  context,
  service,
}) => {
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  // The clearing is still under way while the next user signs in.
  await service.control({ do: 'answer', method: 'POST', path: '/auth/cookie/clear', delayMs: 1500 });
  const cookieSet = page.waitForResponse('**/auth/cookie/set');
  await signOut(page);
  await enter(page, 'new@corvane.test');
  await expect(dashboard(page)).toBeVisible();
  await cookieSet;
  // As long as the delay itself, so the clearing has been answered before the cookie is put to the
  // test.
  await page.waitForTimeout(1500);
  // A new tab has an empty session storage, so its user can come from the cookie alone.
  const tab = await context.newPage();
  await tab.goto(NOWHERE);
  await expect(nowhere(tab)).toBeVisible();
  expect(await userOf(tab)).toBe('new');
});

test('signing out signs a user out of all their tabs, and nobody else', async ({ page, context, service }) => {
  const [second, admins] = [await context.newPage(), await context.newPage()];
  await signIn(admins, 'admin');
  await signIn(second, 'trader');
  await signIn(page, 'trader');
  for (const tab of [admins, second, page]) {
    await tab.goto(NOWHERE);
    await expect(nowhere(tab)).toBeVisible();
  }
  await signOut(page);
  await restsOnSignInPage(second);
  await expect(nowhere(admins)).toBeVisible();
  const ended = (await service.log()).filter(({ path }) => path === '/auth/jwt/logout');
  // One entry for each of the trader's two tabs, and none for the administrator.
  expect(ended.map(({ user }) => user)).toEqual(['trader@corvane.test', 'trader@corvane.test']);
});

test('a clock that runs ahead by almost the life of a token does not cause endless renewals', async ({
  page,
  service,
}) => {
  // The page's clock is 876 seconds ahead of the service's, so by that clock a fresh token seems
  // to be nearly used up on arrival.
  await page.clock.install({ time: service.now() + 14.6 * MINUTE });
  await page.goto('/login');
  await enter(page, 'trader@corvane.test');
  await expect(dashboard(page)).toBeVisible();
  await page.waitForTimeout(1000);
  // A simulated minute lets due timers fire, after a real second for requests already under way.
  // Renewals that trigger each other would exceed the limit of two.
  await page.clock.runFor(MINUTE);
  const renewals = (await service.log()).filter(({ path }) => path.endsWith('/refresh'));
  expect(renewals.length).toBeLessThanOrEqual(2);
});

test('the first click after a sleep continues the session', async ({ page, service }) => {
  await page.clock.install();
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await expect(nowhere(page)).toBeVisible();
  await service.control({ do: 'moveClock', ms: 20 * MINUTE });
  const renewed = page.waitForResponse('**/auth/cookie/refresh');
  // No timer fires, so the click is the first thing to meet the outdated token.
  await page.clock.setSystemTime(service.now() + 20 * MINUTE);
  await openMarkets(page);
  await renewed;
  await expect(screenOf(page, 'Markets')).toBeVisible();
  await expect(page).toHaveURL('/?tab=Markets');
});

test('a damaged token in the stored session does not keep the page from opening', async ({ page }) => {
  await page.addInitScript(() => {
    // The token is a number instead of text, while the JSON around it is valid. Parsing succeeds,
    // and the trouble starts only where the token is used.
    sessionStorage.setItem('cv.auth', '{"state":{"accessToken":5,"user":{"id":"trader"}},"version":0}');
  });
  await page.goto('/');
  await expect(signInPage(page)).toBeVisible();
});

test('missing English texts delay the page for a few seconds only', async ({ page }) => {
  await page.clock.install();
  await page.addInitScript(() => localStorage.setItem('app:lang', 'en'));
  // The request is left without an answer, which is harder to notice than a failure.
  await page.route('**/assets/en-*.js', () => {});
  await Promise.all([page.waitForRequest('**/assets/en-*.js'), page.goto('/login')]);
  await page.clock.runFor(5000);
  // `signInPage` looks for the Indonesian heading, so the page has opened without the English
  // texts.
  await expect(signInPage(page)).toBeVisible();
});

test('a theme is saved once, for the user of the tab in which it was changed', async ({ page, context, service }) => {
  const others = [await context.newPage(), await context.newPage()] as const;
  await signIn(others[0], 'admin');
  await signIn(others[1], 'trader');
  await signIn(page, 'trader');
  for (const tab of [...others, page]) {
    await tab.goto(NOWHERE);
    await expect(nowhere(tab)).toBeVisible();
  }
  await page.getByRole('button', { name: 'Toggle theme' }).click();
  // The administrator's tab takes on the new theme too, although nothing may be saved for that
  // user.
  for (const tab of others) await expect(tab.locator('html')).toHaveAttribute('data-theme', 'dark');
  // Gives the other tabs time to send a request of their own, which the log would then show.
  await page.waitForTimeout(500);
  const saved = (await service.log()).filter(({ method }) => method === 'PATCH');
  expect(saved.map(({ path, user }) => [path, user])).toEqual([['/profile/preferences', 'trader@corvane.test']]);
});
