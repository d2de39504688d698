/*
 * Tests the ways into an account besides the plain sign-in: registration, Google and Telegram, and
 * the links in e-mails that confirm an address or replace a password. Each test goes through the
 * visible forms and, where it matters, compares the log of the service with what should have been
 * sent. The last tests follow the token of a password link, which has to outlive a reload but not
 * the end of a session.
 */
import type { Page } from '@playwright/test';
import { expect, screenOf, signIn, test } from '#tests/fixtures';
import { answerCode, currentCode, dashboard, enter, signInPage, signOut } from '#tests/signingIn';

const PASSWORD = 'a long password';
const problem = (page: Page) => page.getByRole('alert');

/**
 * Needs the open sign-in page. It fills in the whole form each time, so it can be called again
 * after a refusal; a different `confirm` provokes the message about unequal passwords.
 */
async function register(page: Page, email: string, confirm = PASSWORD): Promise<void> {
  await page.getByRole('tab', { name: 'Daftar' }).click();
  await page.getByLabel('Email').fill(email);
  // `exact` is needed because this label is also part of `Ulangi kata sandi`, which `getByLabel`
  // would find too.
  await page.getByLabel('Kata sandi', { exact: true }).fill(PASSWORD);
  await page.getByLabel('Ulangi kata sandi').fill(confirm);
  await page.getByRole('button', { name: 'Daftar dan masuk' }).click();
}

test('a new user registers with an invitation and is signed in', async ({ page, service }) => {
  // The invitation has to outlast the way to the sign-in page and two refused attempts; `trader`
  // is then sent as `TRADER`.
  await page.goto('/?ref=trader');
  await expect(signInPage(page)).toBeVisible();
  await register(page, 'ann@corvane.test', 'another password');
  await expect(problem(page)).toContainText('Kedua kata sandi tidak sama.');
  await register(page, 'trader@corvane.test');
  await expect(problem(page)).toContainText('Email ini sudah terdaftar.');
  await register(page, 'ann@corvane.test');
  await expect(dashboard(page)).toBeVisible();

  const sent = async (address: string) =>
    (await service.log()).filter(({ path }) => path === address).map(({ body }) => body);
  const body = { email: 'ann@corvane.test', password: PASSWORD, referral_code: 'TRADER' };
  // The attempt with the taken address is in the log as well, so only the last body counts.
  expect((await sent('/auth/register')).at(-1)).toEqual(body);
  // Polled, because the claim may be sent after the dashboard has appeared.
  await expect.poll(() => sent('/referral/claim')).toEqual([{ code: 'TRADER' }]);
});

test('after a registration whose sign-in failed, the next try only signs in', async ({ page, service }) => {
  await page.goto('/login');
  // Cuts off the sign-in but not the registration, so the account exists when the error is shown.
  await service.control({ do: 'answer', method: 'POST', path: '/auth/jwt/login', cut: 'before' });
  await register(page, 'ann@corvane.test');
  await expect(problem(page)).toContainText('Corvane tidak bisa dihubungi.');
  await page.getByRole('button', { name: 'Masuk' }).click();
  await expect(dashboard(page)).toBeVisible();
  const sent = (await service.log()).filter(({ path }) => path === '/auth/register');
  // A second registration would be refused because the address is taken by then, so exactly one
  // may be in the log.
  expect(sent.map(({ body }) => body)).toEqual([{ email: 'ann@corvane.test', password: PASSWORD }]);
});

test('Google and Telegram sign in with one click and lead back to the requested page', async ({ page }) => {
  for (const [way, account, place] of [
    ['Google', 'trader@corvane.test', '/settings?panel=account'],
    ['Telegram', '@corvane_trader', '/?tab=Markets'],
  ] as const) {
    // Opened without a session, so the address, including its query, has to survive the way
    // through the other service.
    await page.goto(place);
    await page.getByRole('button', { name: way }).click();
    await page.getByRole('link', { name: account }).click();
    await expect(page).toHaveURL(place);
    await expect(page.getByRole('banner')).toBeVisible();
    // Forget the session before the next way in is tried.
    await page.context().clearCookies();
    await page.evaluate(() => sessionStorage.clear());
  }
});

test('a second factor completes a sign-in with Google; a wrong code ends it', async ({ page, service }) => {
  await page.goto('/?tab=Markets');
  // Starts from the button again, because a wrong code ends this kind of sign-in instead of
  // leaving the dialog open for another try.
  const choose = async () => {
    await page.getByRole('button', { name: 'Google' }).click();
    await page.getByRole('link', { name: 'secure@corvane.test' }).click();
  };
  await choose();
  await answerCode(page, '000000');
  await expect(problem(page)).toContainText('Kode salah atau sudah kedaluwarsa.');
  await expect(page.getByRole('dialog')).toBeHidden();
  await choose();
  await expect(page.getByRole('dialog')).toBeVisible();
  // Phones reload a page after a look at the authenticator.
  await page.reload();
  // The dialog has to return by itself after the reload, as nothing is chosen again here.
  await answerCode(page, currentCode(service));
  await expect(screenOf(page, 'Markets')).toBeVisible();
  await expect(page).toHaveURL('/?tab=Markets');
});

test('a user whom only Telegram knows can register from there', async ({ page }) => {
  await page.goto('/login');
  await page.getByRole('button', { name: 'Telegram' }).click();
  await page.getByRole('link', { name: 'Somebody without an account' }).click();
  await expect(page.getByText('Telegram kamu sudah terverifikasi.')).toBeVisible();
  // `%2F` is an encoded `/`: the start page is where the user goes after signing in.
  await expect(page).toHaveURL('/login?next=%2F');
  await register(page, 'ann@corvane.test');
  await expect(dashboard(page)).toBeVisible();
});

test('links in e-mails confirm an address and replace a password, once each', async ({ page, service }) => {
  await page.goto('/login');
  await register(page, 'ann@corvane.test');
  await expect(dashboard(page)).toBeVisible();
  // Read after the registration that causes the mail. The same call further down returns the link
  // for the new password, which was mailed later.
  const verification = service.mailedLink('ann@corvane.test');
  await page.goto(verification);
  await expect(page.getByText('Email kamu sudah terverifikasi.')).toBeVisible();
  await expect(dashboard(page)).toBeVisible();
  // The first visit has used the link up, so the same address now leads to a message.
  await page.goto(verification);
  await expect(problem(page)).toContainText('Mungkin tautannya sudah dipakai');

  await page.context().clearCookies();
  await page.evaluate(() => sessionStorage.clear());
  await page.goto('/login');
  await page.getByLabel('Email').fill('ann@corvane.test');
  await page.getByRole('button', { name: 'Atur ulang' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Kirim tautan' }).click();
  await expect(page.getByRole('dialog')).toContainText('tautannya sedang dikirim');

  const reset = service.mailedLink('ann@corvane.test');
  const choose = async (password: string, repeated: string) => {
    await page.getByLabel('Kata sandi baru', { exact: true }).fill(password);
    await page.getByLabel('Ulangi kata sandi baru').fill(repeated);
    await page.getByRole('button', { name: 'Simpan kata sandi' }).click();
  };
  await page.goto(reset);
  // The token has left the address, yet the form must still have it after the reload.
  await expect(page).toHaveURL('/reset-password');
  // Phones reload a page after a look at the password manager.
  await page.reload();
  await choose('short', 'short');
  await expect(problem(page)).toContainText('Minimal 8 karakter.');
  // One letter differs. Neither this refusal nor the one before may use up the link, since the
  // third try has to succeed.
  await choose('a new password', 'a now password');
  await expect(problem(page)).toContainText('Kedua kata sandi tidak sama.');
  await choose('a new password', 'a new password');
  await expect(page.getByText('Kata sandi baru sudah berlaku.')).toBeVisible();
  await expect(signInPage(page)).toBeVisible();
  // The old password must stop working as soon as the new one is in force.
  await enter(page, 'ann@corvane.test', PASSWORD);
  await expect(problem(page)).toContainText('Email atau kata sandi salah.');
  await enter(page, 'ann@corvane.test', 'a new password');
  await expect(dashboard(page)).toBeVisible();

  await page.goto(reset);
  // The used link still opens the form; the refusal comes when the new password is sent.
  await choose('a third password', 'a third password');
  await expect(problem(page)).toContainText('Mungkin tautannya sudah dipakai');
});

test('one step back after a sign-out nobody can use a link for a new password any more', async ({ page }) => {
  await page.goto('/reset-password?token=once');
  await page.getByRole('link', { name: 'Ke halaman masuk' }).click();
  await enter(page, 'trader@corvane.test');
  await expect(dashboard(page)).toBeVisible();
  await signOut(page);
  await expect(signInPage(page)).toBeVisible();
  // Returns to the history entry from before the sign-in, where a token that was kept would open
  // the form again.
  await page.goBack();
  await expect(problem(page)).toContainText('Tautan ini tidak lengkap.');
});

test('a sign-out closes the form for a new password, also in other tabs and if it was opened in the session', async ({
  page,
  context,
}) => {
  await signIn(page, 'trader');
  // Both tabs share cookies but not session storage, so clearing the storage of one tab would not
  // reach the other.
  const tabs = [page, await context.newPage()];
  for (const tab of tabs) {
    await tab.goto('/reset-password?token=once');
    await expect(tab.getByLabel('Kata sandi baru', { exact: true })).toBeVisible();
  }
  await page.goto('/');
  await signOut(page);
  await expect(signInPage(page)).toBeVisible();
  await page.goBack();
  // The second tab has been neither reloaded nor touched since its form appeared, so the sign-out
  // has to reach it there.
  for (const tab of tabs) await expect(problem(tab)).toContainText('Tautan ini tidak lengkap.');
});

test('a session that is ended elsewhere leaves no form for a new password behind', async ({ page, service }) => {
  await signIn(page, 'trader');
  await page.goto('/reset-password?token=once');
  await expect(page.getByLabel('Kata sandi baru', { exact: true })).toBeVisible();
  await page.goto('/');
  await expect(dashboard(page)).toBeVisible();
  // Ends the session at the service; the open page has to notice without a click or a reload.
  await service.control({ do: 'revoke', email: 'trader@corvane.test' });
  await expect(signInPage(page)).toBeVisible();
  // Without a token in the address, only a remembered one could open the form.
  await page.goto('/reset-password');
  await expect(problem(page)).toContainText('Tautan ini tidak lengkap.');
});

test('a link without its token says so and sends nothing', async ({ page, service }) => {
  for (const path of ['/verify-email', '/reset-password']) {
    await page.goto(path);
    await expect(problem(page)).toContainText('Tautan ini tidak lengkap.');
  }
  // Opening the page must not send a request with a missing token.
  expect((await service.log()).filter(({ method }) => method === 'POST')).toEqual([]);
});
