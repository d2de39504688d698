/*
 * Takes the account settings through their whole course in a browser: second factor, password,
 * deletion, Telegram link, picture and the sessions of other devices. The tests sign in, act on
 * the page, and check the outcome there, in the log of the service or with a direct call to it.
 * For actions that need a recent sign-in, `wantFreshSignIn` scripts the refusal beforehand and
 * `signInAnew` fills in the dialog that follows, after which the page finishes the action by
 * itself. Labels are Indonesian unless a test signs in with English or switches to it.
 */
import type { Locator, Page } from '@playwright/test';
import { TOTP } from 'otpauth';
import { callAs, expect, restHand, type Service, signIn, test } from '#tests/fixtures';
import { answerCode, currentCode, dashboard, enter, signInPage } from '#tests/signingIn';
import { runAhead } from '#tests/testClock';

const ACCOUNT = '/settings?panel=account';
const HOUR = 60 * 60_000;

const card = (page: Page, name: string): Locator => page.getByRole('region', { name });

/**
 * Uses the clock of the service, which judges the code, so the result holds even where the clock
 * of the page is wrong.
 */
const codeOf = (secret: string, service: Service): string =>
  new TOTP({ secret }).generate({ timestamp: service.now() });

const wantFreshSignIn = (service: Service, path: string) =>
  service.control({
    do: 'answer',
    method: 'POST',
    path,
    status: 403,
    body: { detail: { error: { code: 'REAUTH_REQUIRED', message: '', details: {} } } },
  });

/**
 * Looks for the Indonesian button, so it does not suit a test that signs in with English.
 */
async function signInAnew(page: Page): Promise<void> {
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Password').fill('corvane-demo');
  await dialog.getByRole('button', { name: 'Masuk lagi' }).click();
}

test('the set-up of a second factor survives a wrong clock and changes of language, theme and time zone', async ({
  page,
  context,
  service,
}) => {
  // Has to come before the first page load. A code made from this clock would be 600 steps of 30
  // seconds away from the right one.
  await context.addInitScript(runAhead, 5 * HOUR);
  await signIn(page, 'new');
  await page.goto(ACCOUNT);
  await page.getByRole('switch', { name: 'Aplikasi autentikator' }).dblclick();
  const code = page.getByRole('textbox', { name: 'Kode 6 digit' });
  // An unfinished code, left in the field to see whether it survives the changes below.
  await code.fill('12');
  const secret = (await page.locator('.secret').textContent()) ?? '';

  await page.getByRole('radio', { name: 'English' }).check();
  await expect(page.getByRole('heading', { name: 'Account', exact: true })).toBeVisible();
  await expect(page.getByText('The money here is not real')).toBeVisible();
  await page.getByRole('radio', { name: 'Light' }).check();
  await expect(page.locator('html')).toHaveAttribute('data-theme', 'light');
  await page.getByRole('combobox', { name: 'Time zone' }).click();
  await page.getByRole('option', { name: 'UTC', exact: true }).click();
  // Asks the service rather than the page, and polls because the choices are saved after the
  // clicks.
  await expect
    .poll(() => callAs(page, 'GET /profile/preferences'))
    .toMatchObject({ language: 'en', theme: 'light', timezone: 'UTC' });

  // The field is now found by its English name, hence a second locator for it.
  const typed = page.getByRole('textbox', { name: '6-digit code' });
  await expect(typed).toHaveValue('12');
  // A new secret would make the entry that a user has already added to an authenticator useless.
  await expect(page.locator('.secret')).toHaveText(secret);
  const verify = page.getByRole('button', { name: 'Verify and turn on' });
  // Six characters but only five digits, so the space must not count towards the length.
  await typed.fill('12345 ');
  await expect(verify).toBeDisabled();
  await typed.fill('000000');
  await verify.click();
  await expect(page.getByRole('alert')).toHaveText('✗ Invalid / expired code');
  // Spaces around a complete code, as pasting can leave them, must do no harm.
  await typed.fill(` ${codeOf(secret, service)} `);
  await verify.click();
  await expect(page.getByRole('switch', { name: 'Authenticator app' })).toBeChecked();
  await expect(page.locator('.secret')).toHaveCount(0);
  // Two codes were submitted, yet one request is expected here, so this counts starts of the
  // set-up: the double click on the switch must not cause a second one.
  const enabling = (await service.log()).filter(({ path }) => path === '/auth/2fa/enable');
  expect(enabling).toHaveLength(1);
});

for (const width of [1101, 1240]) {
  test(`the codes for a second factor can be read and confirmed in a window of ${width} px`, async ({ page }) => {
    await page.setViewportSize({ width, height: 768 });
    await signIn(page, 'new', { language: 'en' });
    await page.goto(ACCOUNT);
    await page.getByRole('switch', { name: 'Authenticator app' }).click();
    const codes = page.locator('.recovery-codes li');
    await expect(codes).toHaveCount(8);
    // A code is cut off when its content is wider than its box. `evaluateAll` does not wait for
    // elements, so the count above has to come first, or an empty list would pass.
    const cut = await codes.evaluateAll((all) => all.filter((code) => code.scrollWidth > code.clientWidth).length);
    expect(cut).toBe(0);
    // Playwright clicks only if the field itself receives the click at this point, so anything
    // lying over it fails the test.
    await page.getByRole('textbox', { name: '6-digit code' }).click({ position: { x: 100, y: 10 } });
  });
}

test('new recovery codes are shown once, and one of them can turn off the second factor, which ends the session', async ({
  page,
  service,
}) => {
  const signInWith = async (code: string) => {
    await enter(page, 'secure@corvane.test');
    await answerCode(page, code);
  };
  await page.goto('/login');
  await signInWith(currentCode(service));
  await expect(dashboard(page)).toBeVisible();
  await page.goto(ACCOUNT);
  await page.getByRole('button', { name: 'Kode baru' }).click();
  await page.getByRole('textbox', { name: 'Kata sandi saat ini' }).fill('corvane-demo');
  await page.getByRole('textbox', { name: 'Kode dari aplikasi' }).fill(currentCode(service));
  await page.getByRole('button', { name: 'Buat kode baru' }).click();
  const codes = page.locator('.recovery-codes li');
  await expect(codes).toHaveCount(8);
  // Reading the clipboard back in the page needs this permission.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  // Without a rest, a press soon after the last one could be taken for part of a double click.
  await restHand(page);
  await page.getByRole('button', { name: 'Salin kode' }).click();
  await expect(page.getByRole('button', { name: 'Disalin' })).toBeVisible();
  // The copied text has one code per line, and the first is spent below.
  const [first = ''] = (await page.evaluate(() => navigator.clipboard.readText())).split('\n');
  await page.getByRole('button', { name: 'Sudah saya simpan' }).click();
  await expect(codes).toHaveCount(0);

  await restHand(page);
  await page.getByRole('switch', { name: 'Aplikasi autentikator' }).click();
  await page.getByRole('textbox', { name: 'Kata sandi saat ini' }).fill('corvane-demo');
  // The field for codes of the application accepts a recovery code as well.
  await page.getByRole('textbox', { name: 'Kode dari aplikasi' }).fill(first);
  await page.getByRole('button', { name: 'Matikan verifikasi dua langkah', exact: true }).click();
  await expect(signInPage(page)).toBeVisible();
  // Password alone now leads to the dashboard, which proves that the second factor is off.
  await enter(page, 'secure@corvane.test');
  await expect(dashboard(page)).toBeVisible();
});

test('a new password signs out this device at once and others with their next request', async ({
  page,
  browser,
  service,
}) => {
  // A context of its own shares no cookies or storage with `page`, so the service sees another
  // device. It is made by hand and therefore needs the base address and the `close()` at the end.
  const elsewhere = await (await browser.newContext({ baseURL: service.origin })).newPage();
  for (const each of [elsewhere, page]) {
    await signIn(each, 'trader');
    await each.goto(ACCOUNT);
  }
  await page.getByRole('button', { name: 'Ganti kata sandi' }).click();
  // Names must match exactly, because “Kata sandi baru” is also part of “Ulangi kata sandi baru”.
  const [current, wanted, repeated] = ['Kata sandi saat ini', 'Kata sandi baru', 'Ulangi kata sandi baru'].map((name) =>
    page.getByRole('textbox', { name, exact: true }),
  );
  const save = page.getByRole('button', { name: 'Simpan kata sandi' });
  await current?.fill('wrong');
  // Seven characters, the same in both fields, so only the length can keep the button off.
  await wanted?.fill('seven-7');
  await repeated?.fill('seven-7');
  await expect(save).toBeDisabled();
  await wanted?.fill('a longer one');
  // Long enough but different, which is reported before the wrong current password is.
  await repeated?.fill('a longer two');
  await save.click();
  await expect(page.getByRole('alert')).toHaveText('✗ Konfirmasi password baru tidak cocok');
  await repeated?.fill('a longer one');
  await save.click();
  await expect(page.getByRole('alert')).toHaveText('✗ Kata sandi saat ini salah.');
  await restHand(page);
  await current?.fill('corvane-demo');
  // Even if the service fails to clear the cookie, this device has to end up signed out.
  await service.control({ do: 'answer', method: 'POST', path: '/auth/cookie/clear', status: 500 });
  // The sign-out loads a new page. The wait is set up before the click, so that its event cannot
  // be missed.
  await Promise.all([page.waitForEvent('domcontentloaded'), save.click()]);
  await expect(signInPage(page)).toBeVisible();
  await enter(page, 'trader@corvane.test', 'a longer one');
  await expect(dashboard(page)).toBeVisible();

  // Nothing tells the other device. It finds out when following this link makes it ask the service
  // for something.
  await elsewhere.getByRole('banner').getByRole('link', { name: 'Bots' }).click();
  await expect(signInPage(elsewhere)).toBeVisible();
  await elsewhere.context().close();
});

test('deleting an account signs the user out from any panel, and can be cancelled after a new sign-in', async ({
  page,
}) => {
  await signIn(page, 'new');
  await page.goto(ACCOUNT);
  await page.getByRole('button', { name: 'Hapus akun' }).click();
  await page.getByRole('button', { name: 'Ya, hapus akun saya' }).click();
  await expect(page.getByText('✓ Permintaan diterima.')).toBeVisible();
  // The confirmation stays readable until the user moves on; opening another panel then leads to
  // the sign-in page.
  await page.getByRole('button', { name: 'Profile' }).click();
  await expect(signInPage(page)).toBeVisible();

  // The account can still sign in while its deletion is pending, or nobody could cancel it.
  await enter(page, 'new@corvane.test');
  await expect(dashboard(page)).toBeVisible();
  await page.goto(ACCOUNT);
  await page.getByRole('button', { name: 'Batalkan penghapusan' }).click();
  await expect(page.getByText('✓ Penghapusan dibatalkan.')).toBeVisible();
  await expect(card(page, 'Hapus akun').getByRole('button', { name: 'Hapus akun' })).toBeVisible();
});

test('a link with a Telegram token links the account only after a confirmation', async ({ page, service }) => {
  const asked = page.getByRole('dialog', { name: 'Hubungkan akun Telegram ini?' });
  const isLinked = async () => (await callAs(page, 'GET /auth/telegram/status')).linked;
  // The page that starts the Telegram sign-in contains a link with `tg=…`, from which the token is
  // taken.
  const telegram = await (await page.request.get('/api/v1/auth/oidc/telegram/start?next=/')).text();
  const token = /tg=([\w-]+)/.exec(telegram)?.[1];
  // Opened while signed out: the token has to outlast the sign-in, and no error may appear before
  // it.
  await page.goto(`/settings?tg=${token}`);
  await expect(signInPage(page)).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  await enter(page, 'new@corvane.test');
  await asked.getByRole('button', { name: 'Batal' }).click();
  // Declining also takes the token out of the address, so the reload below does not ask again.
  await expect(page).toHaveURL(/\/settings\?panel=account$/);
  await page.reload();
  await expect(page.getByRole('button', { name: 'Hubungkan Telegram' })).toBeVisible();
  await expect(asked).toHaveCount(0);
  expect(await isLinked()).toBe(false);

  // If a fresh sign-in is needed, the token stays valid.
  await wantFreshSignIn(service, '/auth/telegram/link');
  // The same token as before, since declining has not used it up.
  await page.goto(`/settings?tg=${token}`);
  const yes = asked.getByRole('button', { name: 'Ya, ini milik saya' });
  await expect(asked).not.toHaveAttribute('data-deaf');
  // A page that lies over this one could trick users into pressing keys, or into a double click that ends here.
  for (const key of ['Enter', ' ']) {
    await asked.focus();
    // Three Tabs lead from the dialog to the Yes button. If that button still has the focus after
    // Enter or Space, the key has neither confirmed nor closed the dialog.
    for (const each of ['Tab', 'Tab', 'Tab', key]) await page.keyboard.press(each);
    await expect(yes).toBeFocused();
    await expect(asked).not.toHaveAttribute('data-deaf');
  }
  // Imitates the window getting the focus back, upon which the dialog has to mark itself with
  // `data-deaf`.
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  await expect(asked).toHaveAttribute('data-deaf');
  await yes.click();
  // The click met the scripted 403. After the sign-in the account gets linked without a second
  // press of Yes.
  await signInAnew(page);
  await expect(page.getByText('Telegram berhasil terhubung ke akun ini.')).toBeVisible();
  expect(await isLinked()).toBe(true);
});

test('a new profile picture appears in the bar at once, even after a fresh sign-in', async ({ page, service }) => {
  await signIn(page, 'trader');
  await page.goto('/settings');
  const choose = (name: string, buffer: Buffer) =>
    page.locator('input[type=file]').setInputFiles({ name, mimeType: 'image/png', buffer });
  const pictures = page.locator('.avatar img');
  const most = 2 * 1024 * 1024;
  // One byte over the limit, 2,097,153 in all. The log then shows that the page refused the file
  // without sending it.
  await choose('large.png', Buffer.alloc(most + 1));
  await expect(page.getByText('Berkas melebihi 2MB. Pilih gambar yang lebih kecil.')).toBeVisible();
  expect((await service.log()).filter(({ method, path }) => method === 'POST' && /avatar/.test(path))).toEqual([]);

  await wantFreshSignIn(service, '/profile/avatar');
  const picture = await page.screenshot({ clip: { x: 0, y: 0, width: 40, height: 40 } });
  // Zeros pad the screenshot to exactly 2,097,152 bytes, the largest size allowed. Image decoders
  // ignore what follows the end of a PNG, so it still shows.
  await choose('me.png', Buffer.concat([picture, Buffer.alloc(most - picture.length)]));
  await signInAnew(page);
  await expect(pictures).toHaveCount(2);
  // A width of 40 proves that the chosen picture has loaded, because a broken image reports 0.
  for (const each of await pictures.all())
    await expect.poll(() => each.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(40);

  await restHand(page);
  await page.getByRole('button', { name: 'Hapus', exact: true }).click();
  await expect(pictures).toHaveCount(0);
});

test('a device signed out from another one leaves with its next request, and all can be signed out together', async ({
  page,
  browser,
  service,
}) => {
  const elsewhere = await (await browser.newContext({ baseURL: service.origin })).newPage();
  const ask = async (from: Page) => {
    await signIn(from, 'trader');
    await from.goto(ACCOUNT);
  };
  // The other device signs in first, so that its session is already listed when `page` opens the
  // panel. The click on “Cabut” also needs exactly one such button, thus one other session.
  await ask(elsewhere);
  await ask(page);
  await page.getByRole('button', { name: 'Cabut' }).click();
  await expect(page.getByRole('button', { name: 'Cabut' })).toHaveCount(0);
  await elsewhere.getByRole('banner').getByRole('link', { name: 'Bots' }).click();
  await expect(signInPage(elsewhere)).toBeVisible();

  await ask(elsewhere);
  // Loads the list again, which now has two sessions: this one and the new one elsewhere.
  await page.reload();
  await page.getByRole('button', { name: 'Logout semua (2 sesi)' }).click();
  await expect(signInPage(page)).toBeVisible();
  await elsewhere.getByRole('banner').getByRole('link', { name: 'Bots' }).click();
  await expect(signInPage(elsewhere)).toBeVisible();
  // Only the other device needs an explanation.
  await expect(elsewhere.getByText('Kamu dikeluarkan di sini')).toBeVisible();
  await expect(page.getByText('Kamu dikeluarkan di sini')).toBeHidden();
  await elsewhere.context().close();
});

test('the refusal to delete an account is in view', async ({ page }) => {
  // A low window, in which a message further down could lie out of sight. `toBeVisible` would pass
  // even then, hence `toBeInViewport` below.
  await page.setViewportSize({ width: 1440, height: 680 });
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(ACCOUNT);
  await page.getByRole('button', { name: 'Delete account' }).click();
  await page.getByRole('button', { name: 'Yes, delete my account' }).click();
  await expect(page.getByText('Not yet: something is still active.')).toBeInViewport();
});
