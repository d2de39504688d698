/*
 * Tests the sign-in pages on a small touch screen inside the phone application: the introduction
 * and its swipes, the way back from Google by a link, and the size and accessibility of the pages.
 * The bridge keeps the page's link handler on `window` as `openLink`, which the tests call in
 * place of the phone.
 */
import type { Page } from '@playwright/test';
import { faultsInBothThemes } from '#tests/accessibilityFaults';
import { expect, test } from '#tests/fixtures';
import { answerCode, currentCode, dashboard, enter, signInPage } from '#tests/signingIn';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test.beforeEach(async ({ page }) => {
  // The bridge of the phone application, as far as these tests need it.
  await page.addInitScript(() => {
    const app = {
      // No test here presses Back, so the handler is dropped.
      onBackButton: () => {},
      onLinkOpened: (open: (link: { url: string }) => void) => Object.assign(window, { openLink: open }),
    };
    Object.assign(window, { nativeBridge: { isNativePlatform: () => true, app } });
  });
});

/**
 * Negative `pixels` move to the left: -48 goes from 200 to 152. Only the start and the end are
 * sent, and the lifted finger is listed in `changedTouches`.
 */
async function swipe(page: Page, pixels: number): Promise<void> {
  await page.getByRole('main').evaluate((intro, way) => {
    const at = (clientX: number) => [new Touch({ identifier: 1, target: intro, clientX })];
    intro.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches: at(200) }));
    intro.dispatchEvent(new TouchEvent('touchend', { bubbles: true, changedTouches: at(200 + way) }));
  }, pixels);
}

test('a new user sees the introduction once, moves through it by swipes, and gets the chosen form', async ({
  page,
}) => {
  // Looks at the viewport because a slide beside it may count as visible too.
  const isAt = (title: string) => expect(page.getByRole('heading', { name: title })).toBeInViewport();
  const [first, second, last] = ['Satu akun', 'tetap di akun bursa', 'berjalan di server'] as const;
  await page.goto('/login');
  await isAt(first);
  // 48 pixels do not turn the page, but 49 do.
  await swipe(page, -48);
  await isAt(first);
  await swipe(page, -49);
  await isAt(second);
  await page.getByRole('button', { name: 'Lanjut' }).tap();
  await isAt(last);
  // There is nothing after the last slide, so even a long swipe stays there.
  await swipe(page, -200);
  await isAt(last);
  await swipe(page, 100);
  await isAt(second);
  await swipe(page, -100);
  // Not by a tap: a second quick tap in the same place would be ignored as part of a double tap.
  await page.getByRole('button', { name: 'Buka akun gratis' }).press('Enter');
  await expect(page.getByRole('heading', { name: 'Buat akun Corvane' })).toBeVisible();
  await page.reload();
  await expect(signInPage(page)).toBeVisible();

  // `intro=1` shows the introduction again, and a slide number that is too high ends at the last
  // one.
  await page.goto('/login?intro=1&intro_slide=7');
  await isAt(last);
});

for (const who of ['trader', 'secure']) {
  test(`on a phone, Google signs ${who} in by a link back into the application`, async ({ page, service }) => {
    await page.goto('/login?tab=Markets');
    await page.getByRole('button', { name: 'Google' }).tap();
    const choice = page.getByRole('link', { name: `${who}@corvane.test` });
    // Stops at the redirect, whose target is a link for the phone and not a page to fetch; the
    // test needs just its `Location`.
    const answer = await page.request.get((await choice.getAttribute('href')) ?? '', { maxRedirects: 0 });
    // The phone reopens its application with the link at the end of Google's pages.
    await page.goto('/login?tab=Markets');
    const open = (url: string) => page.evaluate((link) => Reflect.get(window, 'openLink')({ url: link }), url);
    await open(answer.headers().location ?? '');
    // This account has a second factor, so the link alone does not complete its sign-in.
    if (who === 'secure') await answerCode(page, currentCode(service));
    await expect(page).toHaveURL('/?tab=Markets');
    await expect(page.getByRole('main', { name: 'Markets' })).toBeVisible();
  });
}

test('a refusal that arrives by a link is shown on the open page', async ({ page }) => {
  await page.goto('/login?x=1');
  await expect(signInPage(page)).toBeVisible();
  await page.evaluate(() => Reflect.get(window, 'openLink')({ url: 'corvane://sign-in?oidc_error=oauth_failed' }));
  await expect(page.getByRole('alert')).toContainText('(kode: oauth_failed)');
  // The refusal must not stand in the way of a sign-in by password.
  await enter(page, 'trader@corvane.test');
  await expect(dashboard(page)).toBeVisible();
});

test('the sign-in pages have no accessibility faults and are large enough for fingers', async ({ page }) => {
  for (const address of ['/login?intro=1', '/login?intro=1&intro_slide=2', '/register?x', '/reset-password?token=x']) {
    await page.goto(address);
    if (address.startsWith('/register')) await page.getByRole('tab', { name: 'Daftar' }).tap();
    await expect(page.getByRole('heading').first()).toBeVisible();
    // The address comes first so that a failure names its page; the lists are equal only if both
    // checks find nothing.
    expect([address, ...(await faultsInBothThemes(page)), ...(await tooSmallForFingers(page))]).toEqual([address]);
  }
});
