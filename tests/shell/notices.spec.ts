/*
 * Tested here are the notices above a screen and the dialogs over it: when they appear, how they
 * are dismissed and for whom that is remembered. A test arranges the service's answers, signs in
 * and calls open(), then often reloads or signs in as another user to see what was kept. Since a
 * missing notice proves little on a page that is still loading, several tests wait for another
 * sign of life before they check that something is hidden.
 */
import type { Page } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { addStyle, callAs, expect, NOWHERE, nowhere, signIn, test } from '#tests/fixtures';
import { answerCode, currentCode, dashboard, enter } from '#tests/signingIn';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Direct children of the container count as one notice each, so toHaveCount on this gives the
 * number of notices.
 */
const banners = (page: Page) => page.locator('.app-banners > *');

async function open(page: Page): Promise<void> {
  await page.goto(NOWHERE);
  // A dialog may cover the page already.
  await expect(page.getByRole('main', { name: 'Nowhere', includeHidden: true })).toBeVisible();
}

test('paused bots are shown on every screen until the user confirms to resume them', async ({ page, service }) => {
  await signIn(page, 'trader');
  await callAs(page, 'POST /bot/pause');
  await open(page);
  const banner = banners(page).filter({ hasText: 'Trading sedang dijeda.' });
  await expect(banner).toBeVisible();
  expect(await accessibilityFaults(page, '.app-banners')).toEqual([]);
  await button(page, 'Lanjutkan').click();
  // Cancelling must leave the bots paused, so the banner is still expected afterwards.
  await button(page, 'Batal').click();
  await expect(banner).toBeVisible();
  await button(page, 'Lanjutkan').click();
  await button(page, 'Ya, lanjutkan').dblclick();
  await expect(banner).toBeHidden();
  // The double click on the confirmation must have sent a single request.
  expect((await service.log()).filter(({ path }) => path === '/bot/resume')).toHaveLength(1);
});

test('a dismissed notice stays away, and the next one appears', async ({ page, service }) => {
  const path = '/journal/broadcast-banner/active';
  // The id serves as the title too, so a new name stands for a new notice.
  const say = (id: string, dismissible = true) => {
    const body = { id, title: id, body: 'Satu\nDua', level: 'warning', dismissible };
    return service.control({ do: 'answer', method: 'GET', path, status: 200, body });
  };
  await signIn(page, 'trader');
  await say('Pertama');
  await open(page);
  await button(page, 'Tutup Pertama').click();
  await expect(banners(page)).toHaveCount(0);
  // The service offers the same notice again, so it is up to the page to keep it away.
  await say('Pertama');
  await page.reload();
  await expect(nowhere(page)).toBeVisible();
  // One request comes from open() and one from the reload. Without waiting for the second, the
  // count of zero below could hold merely because nothing had been asked yet.
  await expect.poll(async () => (await service.log()).filter((call) => call.path === path).length).toBe(2);
  await expect(banners(page)).toHaveCount(0);
  await say('Kedua', false);
  await page.reload();
  await expect(banners(page)).toHaveText(/Kedua/);
  await expect(banners(page).getByRole('button')).toHaveCount(0);
});

test('a double click dismisses one notice, and presses nothing that moves up from below', async ({ page, service }) => {
  const body = { id: 'one', title: 'Pertama', body: '', level: 'info', dismissible: true };
  await service.control({ do: 'answer', method: 'GET', path: '/journal/broadcast-banner/active', status: 200, body });
  // The real profile is passed on with one more field, which brings up a second notice. The time
  // is taken from the service's clock, which may differ from the clock of the machine.
  await page.route('**/api/v1/profile', async (route) => {
    const answer = await route.fetch();
    const cadangan_watchlist = { jumlah: 3, pada: new Date(service.now()).toISOString() };
    await route.fulfill({ response: answer, json: { ...(await answer.json()), cadangan_watchlist } });
  });
  await signIn(page, 'trader');
  await open(page);
  await expect(banners(page)).toHaveCount(2);
  const main = nowhere(page);
  await expect(main).toHaveCSS('pointer-events', 'auto');
  // This freezes the animation of main, so the short time in which it ignores presses lasts until
  // the last check.
  await addStyle(page, 'main { animation-play-state: paused !important; }');
  // Once the first notice is gone, what was below moves up under the pointer, and the second click
  // lands there. One notice must remain.
  await button(page, 'Tutup Pertama').dblclick();
  await expect(banners(page)).toHaveCount(1);
  await expect(main).toHaveCSS('pointer-events', 'none');
});

test('a notice can be dismissed where nothing can be stored', async ({ page }) => {
  await signIn(page, 'trader');
  // The script is added after signing in, so it takes effect with the navigation in open().
  // Replacing the method on the prototype covers localStorage and sessionStorage alike.
  await page.addInitScript(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError');
    };
  });
  await open(page);
  await banners(page).getByRole('button').click();
  await expect(banners(page)).toHaveCount(0);
});

test('a rejected exchange key is reported to its owner, even if another user dismissed the notice here', async ({
  page,
  service,
}) => {
  const key = { exchange: 'okx', mode: 'live', slot_type: 'single_or_manual' };
  // The exchange okx is listed twice and out of order on purpose: okx, bybit, okx must be shown as
  // BYBIT, OKX. The binance key is ok and stays out of the text.
  const rejected = ['okx', 'bybit', 'okx'].map((exchange) => ({ ...key, exchange, last_known_status: 'invalid' }));
  await service.control({
    do: 'answer',
    method: 'GET',
    path: '/profile/api-credentials',
    status: 200,
    body: { items: [...rejected, { ...key, exchange: 'binance', last_known_status: 'ok' }] },
    times: 9,
  });
  const banner = banners(page).filter({ hasText: 'BYBIT, OKX. Exchange menolak API key' });
  await signIn(page, 'trader');
  await open(page);
  await button(page, 'Tutup pemberitahuan API key').click();
  await expect(banner).toBeHidden();
  await page.reload();
  // Some other notice must be there first, since on an empty page the next check would pass at
  // once.
  await expect(banners(page).first()).toBeVisible();
  await expect(banner).toBeHidden();

  // The other user signs in on the same page, where the dismissal was made, and must still get the
  // notice.
  await signIn(page, 'admin');
  await open(page);
  await button(page, 'Ganti key').click();
  await expect(page).toHaveURL('/?tab=API+Keys');
});

test('a user without a second factor is asked for it once per tab, and so is the next user', async ({
  page,
  service,
}) => {
  const body = { realtime_sync_enabled: true, require_2fa: true };
  await service.control({ do: 'answer', method: 'GET', path: '/system/info', status: 200, body, times: 99 });
  const popup = page.getByRole('dialog', { name: 'Aktifkan verifikasi dua langkah' });
  await signIn(page, 'trader');
  await open(page);
  await expect(popup).toBeVisible();
  expect(await accessibilityFaults(page, '.overlays')).toEqual([]);
  // Until then it ignores presses.
  await expect(popup).not.toHaveAttribute('data-deaf');
  // A press beside the dialog must not count as an answer to it.
  await page.mouse.click(10, 500);
  await expect(popup).toBeVisible();
  await button(page, 'Nanti').click();
  await expect(popup).toBeHidden();
  // A reload stays in the same tab, so the question must not come again.
  await page.reload();
  await expect(banners(page).first()).toBeVisible();
  await expect(popup).toBeHidden();

  // The tab is the same but the user is not, so the question is due again.
  await signIn(page, 'admin');
  await open(page);
  await button(page, 'Aktifkan sekarang').click();
  await expect(page).toHaveURL('/settings?panel=account');
  await expect(popup).toBeHidden();
});

test('the phone application offers a newer version, but never a link that would run as a script', async ({
  page,
  service,
}) => {
  // This small bridge makes the page take itself for the phone application, with build 41
  // installed. It has to exist before the page's own scripts run.
  await page.addInitScript(() => {
    const app = { onBackButton() {}, onLinkOpened() {}, info: async () => ({ build: '41' }) };
    Object.assign(window, { nativeBridge: { isNativePlatform: () => true, app } });
  });
  const offer = async (kode_versi: string, unduh_url: string) => {
    const body = { tersedia: true, kode_versi, versi: `2.${kode_versi}`, unduh_url };
    await service.control({ do: 'answer', method: 'GET', path: '/api/apk-versi', status: 200, body });
    await open(page);
    // With another notice on the page, a hidden update bar is not just one that has yet to be
    // drawn.
    await expect(banners(page).first()).toBeVisible();
  };
  const bar = page.locator('.bilah-pembaruan');
  await signIn(page, 'trader');
  // Build 41 is what is installed, so there is nothing to offer even though the answer says that a
  // version is available.
  await offer('41', 'https://corvane.example/app');
  await expect(bar).toBeHidden();
  // Build 42 is newer, but its address would run as a script, so the whole bar stays away.
  await offer('42', 'javascript:alert(1)');
  await expect(bar).toBeHidden();
  await offer('42', 'https://corvane.example/app');
  await expect(bar).toContainText('Versi baru 2.42 sudah tersedia.');
  await expect(bar.getByRole('link')).toHaveAttribute('href', 'https://corvane.example/app');
  await button(page, 'Tutup pemberitahuan').click();
  await expect(bar).toBeHidden();
  // Version 42 was dismissed and stays hidden, while 43 below is shown: a dismissal holds for one
  // version.
  await offer('42', 'https://corvane.example/app');
  await expect(bar).toBeHidden();
  await offer('43', 'https://corvane.example/app');
  await expect(bar).toContainText('2.43');
});

test('a user with a second factor confirms it without leaving the screen', async ({ page, service }) => {
  await page.goto('/login');
  await enter(page, 'secure@corvane.test');
  await answerCode(page, currentCode(service));
  await expect(dashboard(page)).toBeVisible();
  await callAs(page, 'POST /bot/pause');
  // The extra parameter makes the address distinctive, so the check near the end can tell that the
  // user was not moved.
  await page.goto(`${NOWHERE}&view=rules`);

  // The resume is refused with this code, which makes the page ask for the password and then for
  // the second factor.
  const body = { detail: { error: { code: 'REAUTH_REQUIRED', message: '' } } };
  await service.control({ do: 'answer', method: 'POST', path: '/bot/resume', status: 403, body });
  await button(page, 'Lanjutkan').click();
  await button(page, 'Ya, lanjutkan').click();
  await page.getByRole('dialog').getByLabel('Password').fill('corvane-demo');
  await button(page, 'Masuk lagi').click();
  const code = page.getByRole('dialog').getByLabel('Kode');
  // A wrong code must keep the dialog open with a message, so that the right one can be entered in
  // the same place.
  await code.fill('000 000');
  await button(page, 'Masuk lagi').click();
  await expect(page.getByRole('alert')).toContainText('Kode salah');
  await code.fill(currentCode(service));
  await button(page, 'Masuk lagi').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL(`${NOWHERE}&view=rules`);
  // Confirming the sign-in does not resume the bots by itself. The banner is still there, and the
  // user presses again.
  await button(page, 'Lanjutkan').click();
  await button(page, 'Ya, lanjutkan').click();
  await expect(button(page, 'Lanjutkan')).toBeHidden();
});
