/*
 * Has the service refuse what the trader asks for on the workbench data page, and checks the
 * dialog that answers each refusal. A refusal comes about in two ways: the service's clock is
 * moved until the sign-in is too old, or an `answer` command fixes the response for one method and
 * path. Both have to be arranged before the button is pressed. Each test begins with `openData`,
 * directly or through `openDialog`, and then follows the dialog until it closes or leads
 * elsewhere.
 */
import type { Page } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { expect, restHand, type Service, signIn, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

const HOUR_MS = 3_600_000;
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const signInDialog = (page: Page) => page.getByRole('dialog', { name: 'Masuk lagi untuk melanjutkan' });
/**
 * Keeps only sign-ins and risk resets, in the order of the log, so that other requests of the page
 * can't disturb a comparison.
 */
const logins = async (service: Service) =>
  (await service.log()).filter(({ path }) => path === '/auth/jwt/login' || path === '/profile/risk-overrides');

async function openData(page: Page): Promise<void> {
  await signIn(page, 'trader');
  await page.goto('/workbench/data');
  // Waits for at least one row, so that no test presses a button before the table has been drawn.
  await expect(page.getByRole('table', { name: 'Positions' }).getByRole('row')).not.toHaveCount(0);
}

/** Opens the dialog that asks for the password: the last sign-in is too long ago to reset the risk limits. */
async function openDialog(page: Page, service: Service): Promise<void> {
  await openData(page);
  // The clock moves after the sign-in, which makes it 13 hours old when the button is pressed.
  // Moved earlier, it would leave a fresh sign-in.
  await service.control({ do: 'moveClock', ms: 13 * HOUR_MS });
  await button(page, 'Reset risk').click();
  await expect(signInDialog(page)).toContainText('reset risk dan leverage');
}

test('a refused action works right after the user has signed in again', async ({ page, service }) => {
  await openDialog(page, service);
  const dialog = signInDialog(page);
  const password = dialog.getByLabel('Password');
  await expect(dialog.getByLabel('Email')).toHaveValue('trader@corvane.test');
  await expect(password).toBeFocused();
  await expect(button(page, 'Masuk lagi')).toBeDisabled();
  expect(await accessibilityFaults(page, '.overlays')).toEqual([]);

  await password.fill('something else');
  await button(page, 'Masuk lagi').click();
  await expect(dialog.getByRole('alert')).toHaveText('Kata sandi salah. Coba lagi.');
  // The right password has to fail once as well. The dialog must then blame the connection and not
  // the password.
  await service.control({ do: 'answer', method: 'POST', path: '/auth/jwt/login', cut: 'after' });
  await password.fill('corvane-demo');
  await password.press('Enter');
  await expect(dialog.getByRole('alert')).toHaveText('Belum berhasil masuk. Periksa koneksi, lalu coba lagi.');

  // Counted after the failed attempts, so that `slice(before)` below holds only what the double
  // click and the later press have sent.
  const before = (await logins(service)).length;
  await button(page, 'Masuk lagi').dblclick();
  await expect(dialog).toBeHidden();
  // Without this wait the next press could pass for a part of the double click.
  await restHand(page);
  await button(page, 'Reset risk').click();
  await expect(page.getByText('Risk override di-reset ke default')).toBeVisible();
  // An array given to `toMatchObject` must match in length too. A second sign-in from the double
  // click, or a reset that the dialog sends by itself, would be a third entry and fail the test.
  expect((await logins(service)).slice(before)).toMatchObject([{ status: 200 }, { method: 'DELETE', status: 200 }]);
});

test('the sign-in dialog opens above a part of the page that fills the screen', async ({ page, service }) => {
  await openData(page);
  await service.control({ do: 'moveClock', ms: 13 * HOUR_MS });
  await page.evaluate(() => {
    // Browsers grant full screen in answer to a user's input, so the request waits for the key
    // press below. With `once`, later keys don't ask again.
    const fill = () => document.querySelector('main')?.requestFullscreen();
    window.addEventListener('keydown', fill, { once: true });
  });
  await page.keyboard.press('F9');
  // Full screen begins some time after the request, hence the polling. From then on the browser
  // draws `main` in its top layer, over the rest of the page whatever the z-index. Playwright's
  // click on the dialog's button succeeds only if the dialog lies above that.
  await expect.poll(() => page.evaluate(() => document.fullscreenElement?.tagName)).toBe('MAIN');
  await button(page, 'Reset risk').click();
  await signInDialog(page).getByLabel('Password').fill('corvane-demo');
  await button(page, 'Masuk lagi').click();
  await expect(signInDialog(page)).toBeHidden();
  await restHand(page);
  await button(page, 'Reset risk').click();
  await expect(page.getByText('Risk override di-reset ke default')).toBeVisible();
});

test('a user who needs a second factor is led to where it is set up', async ({ page, service }) => {
  await openData(page);
  const body = { detail: { error: { code: 'TWOFA_SETUP_REQUIRED', message: '' } } };
  // The clock stays as it is here: the code in this 403 alone selects the dialog. Its message is
  // empty, so the words on the screen must come from the page.
  await service.control({ do: 'answer', method: 'DELETE', path: '/profile/risk-overrides', status: 403, body });
  await button(page, 'Reset risk').click();
  const dialog = page.getByRole('dialog', { name: 'Aktifkan verifikasi dua langkah' });
  await expect(dialog).toContainText('reset risk dan leverage');
  // Once the attribute is gone, a press outside counts. If the dialog then stays open, it does so
  // by its own rule and not because it was still ignoring presses.
  await expect(dialog).not.toHaveAttribute('data-deaf');
  await page.mouse.click(10, 400);
  await expect(dialog).toBeVisible();
  await button(page, 'Aktifkan sekarang').click();
  await expect(page).toHaveURL('/settings?panel=account');
});

test('the dialog names who already trades the pair, and leaves unknown names out', async ({ page, service }) => {
  await openData(page);
  // Of the three names, `grid` becomes "bot grid" and `manual` becomes "trading manual". The
  // unknown `bot-x` must vanish without leaving a gap in the sentence.
  const details = { pair: 'XRPUSDT', conflict_with: ['grid', 'bot-x', 'manual'], variant: 'switch_split' };
  const body = { detail: { error: { code: 'PAIR_ALREADY_ACTIVE', message: '', details } } };
  await service.control({ do: 'answer', method: 'POST', path: '/trade/place', status: 409, body });
  await page.clock.install();
  // With the page's clock standing still, the time in which a new dialog ignores presses can't run
  // out before the first click. The minute on top keeps the target ahead of the page's time, as
  // the clock can't be paused in the past.
  await page.clock.pauseAt(service.now() + 60_000);
  await button(page, 'Buy XRPUSDT').click();
  const dialog = page.getByRole('dialog', { name: 'XRPUSDT sudah dipakai' });
  await expect(dialog).toContainText('sedang dipakai bot grid dan trading manual di akun yang sama');
  await page.mouse.click(10, 400);
  await expect(dialog).toBeVisible();
  await page.clock.resume();
  await expect(dialog).not.toHaveAttribute('data-deaf');
  expect(await accessibilityFaults(page, '.overlays')).toEqual([]);
  // The same click as before now closes the dialog; only the running clock has made the
  // difference.
  await page.mouse.click(10, 400);
  await expect(dialog).toBeHidden();
});
