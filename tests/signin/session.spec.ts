/*
 * Follows a session from sign-in to sign-out: passwords and second factors, the page that `next`
 * may lead to, failures and silence of the service, renewal of tokens, and browsers with a wrong
 * clock or without storage. The tests act through the visible pages and tell the service through
 * `service.control` how to answer; that has to happen before the request it is meant for. The log
 * and the cookies show what the pages do not.
 */
import { TOTP } from 'otpauth';
import { PEOPLE } from '#service/people/people';
import { expect, NOWHERE, screenOf, signIn, test } from '#tests/fixtures';
import { dashboard, enter, signInPage, signOut } from '#tests/signingIn';
import { runAhead } from '#tests/testClock';

test('a trader signs in, stays signed in after a reload and in a new tab, and signs out for good', async ({
  page,
  context,
}) => {
  await page.goto('/');
  await enter(page, 'trader@corvane.test', 'not my password');
  await expect(page.getByRole('alert')).toContainText('Email atau kata sandi salah.');

  // Listens before the sign-in so that the answer can't be missed. The reload waits for it,
  // because the dashboard can appear before the cookie is set.
  const cookieSet = page.waitForResponse('**/auth/cookie/set');
  await enter(page, 'trader@corvane.test');
  await expect(dashboard(page)).toBeVisible();
  await expect(page).toHaveURL('/');
  await cookieSet;
  await page.reload();
  await expect(dashboard(page)).toBeVisible();

  // A new tab has a session storage of its own, so it has to get the session from what the tabs
  // share.
  const tab = await context.newPage();
  await tab.goto('/?tab=Markets');
  await expect(screenOf(tab, 'Markets')).toBeVisible();
  await tab.close();

  await signOut(page);
  await expect(signInPage(page)).toBeVisible();
  // A fresh load would sign the user in again if something of the session had been left behind.
  await page.goto('/');
  await expect(signInPage(page)).toBeVisible();
});

test('an account with a second factor asks for its code', async ({ page, service }) => {
  await page.goto('/login?next=/settings');
  await enter(page, 'secure@corvane.test');
  const dialog = page.getByRole('dialog', { name: 'Verifikasi dua langkah' });
  const code = dialog.getByLabel('Kode');
  const verify = dialog.getByRole('button', { name: 'Verifikasi' });

  // Five digits are one too few, so the code can't be sent yet.
  await code.fill('12345');
  await expect(verify).toBeDisabled();
  await code.fill('000000');
  await verify.click();
  await expect(dialog).toContainText('Kode salah atau sudah kedaluwarsa.');

  const { totpKey } = PEOPLE.find(({ profile }) => profile.id === 'secure') ?? {};
  // The code is computed for the time of the service, which decides whether it is valid.
  const current = new TOTP({ secret: totpKey ?? '' }).generate({ timestamp: service.now() });
  // Typed in two groups, as in `123 456`, so the space must not count as part of the code.
  await code.fill(`${current.slice(0, 3)} ${current.slice(3)}`);
  await code.press('Enter');
  await expect(screenOf(page, 'Settings')).toBeVisible();
  await expect(dialog).toBeHidden();
  // Closing the dialog must not lead back to the sign-in page, not even a moment later.
  await page.waitForTimeout(300);
  await expect(page).toHaveURL('/settings');
});

// Browsers read `//host` as another site and treat a backslash like a slash. `%09` becomes a tab,
// which they drop from addresses, so `/%09/evil.example` would turn into `//evil.example`. The
// last entry stays on the site but would lead back to the sign-in page. All of them have to end at
// `/`.
for (const next of [
  '//evil.example',
  '/\\evil.example',
  '/%09/evil.example',
  'https://evil.example/',
  '/login?next=/settings',
]) {
  test(`a sign-in never leads to another site or back to its own page: ${next}`, async ({ page }) => {
    await page.goto(`/login?next=${next}`);
    await enter(page, 'trader@corvane.test');
    await expect(dashboard(page)).toBeVisible();
    await expect(page).toHaveURL('/');
  });
}

const LOGIN = { do: 'answer', method: 'POST', path: '/auth/jwt/login' } as const;
const BROKEN = 'Layanan sedang bermasalah';
/**
 * A status of 200 is no proof of success: a page in place of a token must be reported like a
 * failure. In the last case the sign-in itself is answered normally and the request for the user
 * fails after it.
 */
const FAILURES = [
  { what: 'is down', answer: { ...LOGIN, cut: 'before' }, says: 'Corvane tidak bisa dihubungi' },
  {
    what: 'answers a page',
    answer: { ...LOGIN, status: 502, body: '<h1>Bad gateway</h1>', type: 'text/html' },
    says: BROKEN,
  },
  {
    what: 'answers a page as success',
    answer: { ...LOGIN, status: 200, body: '<html>', type: 'text/html' },
    says: BROKEN,
  },
  { what: 'answers nothing', answer: { ...LOGIN, status: 500, body: '', type: 'text/plain' }, says: BROKEN },
  {
    what: 'does not know the user of its own token',
    answer: { do: 'answer', method: 'GET', path: '/auth/users/me', status: 500, body: {} },
    says: BROKEN,
  },
] as const;

for (const { what, answer, says } of FAILURES) {
  test(`the sign-in page reports that the service ${what}, and the next try works`, async ({ page, service }) => {
    await page.goto('/login');
    await service.control(answer);
    await enter(page, 'trader@corvane.test');
    await expect(page.getByRole('alert')).toContainText(says);
    // The fields are not filled in again, so the form must have kept what was typed. The prepared
    // failure is used up by the first try.
    await page.getByRole('button', { name: 'Masuk' }).click();
    await expect(dashboard(page)).toBeVisible();
  });
}

test('a sign-in without an answer ends with a message', async ({ page, service }) => {
  // Installed before the page loads, so that the page's timers run on this clock.
  await page.clock.install();
  await page.goto('/login');
  await service.control({ ...LOGIN, delayMs: 60_000 });
  await enter(page, 'trader@corvane.test');
  await expect(page.getByRole('button', { name: 'Memproses…' })).toBeVisible();
  // Twenty seconds pass for the page at once, well within the 60 seconds by which the answer is
  // delayed.
  await page.clock.runFor(20_000);
  await expect(page.getByRole('alert')).toContainText('Layanan tidak kunjung menjawab.');
});

test('signing out works while the service does not answer, and nothing signs the user in again', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  // Set after the sign-in, which needs answers from the same paths. `times: 9` leaves room for
  // repeated requests.
  await service.control({ do: 'answer', method: 'POST', path: '/auth/*', times: 9, delayMs: 60_000 });
  await signOut(page);
  await expect(signInPage(page)).toBeVisible();
  // The service has not answered the request to clear the cookie, so this load must not take up
  // the old session.
  await page.reload();
  await expect(signInPage(page)).toBeVisible();
});

test('the cookie is set and cleared even if the page is gone before the service answers', async ({
  page,
  context,
  service,
}) => {
  // Asks the browser context, which still answers after the page is closed.
  const isKept = async () => (await context.cookies()).some(({ name }) => name === 'cv_session');
  await service.control({ do: 'answer', method: 'POST', path: '/auth/cookie/*', times: 9, delayMs: 500 });
  await page.goto('/login');
  await enter(page, 'trader@corvane.test');
  await expect(dashboard(page)).toBeVisible();
  // Leaves the document while the answer that sets the cookie may still be on its way, half a
  // second late.
  await page.reload();
  await expect.poll(isKept).toBe(true);

  await signOut(page);
  await expect(signInPage(page)).toBeVisible();
  await page.close();
  await expect.poll(isKept).toBe(false);
});

test('an expired token is renewed before the first request that needs it', async ({ page, service }) => {
  await service.control({ do: 'setTokenLife', seconds: 4 });
  await signIn(page, 'trader');
  // The token from the sign-in keeps its four seconds; the one that replaces it gets the longer
  // life.
  await service.control({ do: 'setTokenLife', seconds: 900 });
  await page.goto('/?tab=Journal');
  await expect(screenOf(page, 'Journal')).toBeVisible();
  // A renewal that came only after a refused request would leave a 401 in the log.
  expect((await service.log()).filter(({ status }) => status === 401)).toEqual([]);
});

test('a device whose clock runs hours ahead can be used', async ({ page, service }) => {
  // 5 × 3,600,000 ms are five hours.
  await page.addInitScript(runAhead, 5 * 3600_000);
  await page.goto('/login');
  await enter(page, 'trader@corvane.test');
  await expect(dashboard(page)).toBeVisible();
  await page.getByRole('banner').getByRole('link', { name: 'Markets' }).click();
  await expect(screenOf(page, 'Markets')).toBeVisible();
  await page.reload();
  await expect(screenOf(page, 'Markets')).toBeVisible();
  // A token that looks expired on arrival would be renewed again and again.
  expect((await service.log()).filter(({ path }) => path.endsWith('/refresh')).length).toBeLessThan(3);
});

test('the application works where the browser blocks storage', async ({ page, service }) => {
  await page.addInitScript(() => {
    for (const name of ['localStorage', 'sessionStorage']) {
      Object.defineProperty(window, name, {
        // Merely reading the property throws, so a check whether storage exists fails as well.
        get() {
          throw new DOMException('blocked', 'SecurityError');
        },
      });
    }
  });
  await page.goto('/login');
  await enter(page, 'trader@corvane.test');
  await expect(dashboard(page)).toBeVisible();

  await service.control({ do: 'answer', method: 'POST', path: '/auth/cookie/clear', delayMs: 1_000, status: 500 });
  await signOut(page);
  await expect(signInPage(page)).toBeVisible();
  // The first look could come too early to notice a user who is signed in again, so a second one
  // follows.
  await page.waitForTimeout(500);
  await expect(signInPage(page)).toBeVisible();
});
