/*
 * These tests drive the bars around a screen in a real browser: the exchange menu, the
 * notification and account buttons, and how the top bar answers focus and scrolling. A test signs
 * in, opens the NOWHERE address and works on the bars from there. Where a server answer matters,
 * service.control arranges it before the click that asks for it, and service.log tells afterwards
 * which requests arrived. Elements are found by role and shown text, which is Indonesian unless
 * the test signs in with English.
 */
import type { Page } from '@playwright/test';
import { addStyle, expect, hearsPresses, holdBack, NOWHERE, nowhere, screenOf, signIn, test } from '#tests/fixtures';

const switcher = (page: Page) => page.getByRole('button', { name: 'Bursa aktif' });
const menu = (page: Page) => page.getByRole('menu');

test('the exchange is switched once, for the whole application, and a refusal shows where it was chosen', async ({
  page,
  service,
}) => {
  const saves = async () => (await service.log()).filter(({ method }) => method === 'PATCH');
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await switcher(page).click();
  await expect(menu(page).getByRole('menuitemcheckbox', { checked: true })).toContainText('Bybit');
  const binance = menu(page).getByRole('menuitemcheckbox', { name: 'Binance' });
  // Both amounts need digits right up to the decimal point, as in $12.50. A grouped amount such as
  // $1,200.00 would not match.
  await expect(binance).toContainText(/MANUAL \$\d+\.\d\d · BOT \$\d+\.\d\d/);

  await service.control({ do: 'answer', method: 'PATCH', path: '/profile', status: 500, body: {} });
  // The save is kept waiting so that the disabled button can be observed. The $ in the pattern
  // leaves longer paths such as /profile/preferences alone.
  const letGo = await holdBack(page, /api\/v1\/profile$/, 'PATCH');
  await binance.click();
  await expect(switcher(page)).toBeDisabled();
  letGo();
  await expect(menu(page).getByRole('alert')).toHaveText('Bursa gagal diganti. Coba lagi.');
  await expect(switcher(page)).toBeEnabled();

  await service.control({ do: 'answer', method: 'PATCH', path: '/profile', delayMs: 1500 });
  // The slow answer makes the second click land while the first save is still under way.
  await binance.dblclick();
  await expect(menu(page)).toBeHidden();
  await expect(page.getByRole('button', { name: 'Bursa aktif: Binance' })).toBeVisible();
  // One entry is the refused save and one the slow save. A third would mean that the double click
  // had saved twice.
  expect((await saves()).map(({ body }) => body)).toEqual(Array(2).fill({ preferred_exchange: 'binance' }));
});

test('a user without an exchange key is led to where one is set up', async ({ page, service }) => {
  await signIn(page, 'new');
  const profile = { id: 'x', email: 'new@corvane.test', preferred_exchange: 'elsewhere', onboarding_finished: true };
  await service.control({ do: 'answer', method: 'GET', path: '/profile', status: 200, body: profile, times: 9 });
  await page.goto(NOWHERE);
  await switcher(page).click();
  await menu(page).getByRole('menuitem', { name: 'Pasang di API Keys' }).click();
  await expect(screenOf(page, 'API Keys')).toBeVisible();
  await expect(menu(page)).toBeHidden();
});

test('only one menu is open at a time, and Escape returns the focus to its button', async ({ page }) => {
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  const bell = page.getByRole('button', { name: /notifikasi belum dibaca/ });
  const inbox = page.getByRole('dialog', { name: 'Notifikasi' });
  await bell.click();
  await expect(inbox).toBeVisible();
  await page.getByRole('button', { name: 'Akun' }).click();
  await expect(menu(page)).toContainText('trader@corvane.test');
  await expect(inbox).toBeHidden();

  await page.keyboard.press('Escape');
  await expect(menu(page)).toBeHidden();
  await bell.focus();
  await page.keyboard.press('Enter');
  await expect(inbox).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(inbox).toBeHidden();
  await expect(bell).toBeFocused();
});

test('the page stays where it is when the focus goes to the top bar', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(NOWHERE);
  const link = page.getByRole('banner').getByRole('link', { name: 'Journal' });
  await expect(link).toBeVisible();
  // A notice that came later would move the page.
  await hearsPresses(page);
  // The page must be tall enough to reach 600, or scrollTo would stop earlier.
  await addStyle(page, 'main { min-height: 3000px }');
  await page.evaluate(() => window.scrollTo(0, 600));
  // Focusing an element scrolls it into view by default, so a bar left at the top of the document
  // would pull the page up.
  await link.focus();
  expect(await page.evaluate(() => window.scrollY)).toBe(600);
});

test('on a phone the top bar hides while the user scrolls down, except on the trade screen', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await expect(nowhere(page)).toBeVisible();
  // The notice moves the page down, which must not count as scrolling by the user.
  await expect(page.getByText('Uang di sini tidak nyata')).toBeVisible();
  await addStyle(page, 'main { min-height: 5000px }');
  const bar = page.getByRole('banner');
  const scrollBy = (px: number, times = 1) =>
    page.evaluate(
      async ([step, count]) => {
        for (let index = 0; index < count; index += 1) {
          // The listener is set before the step, so the event cannot be missed. A step that moves
          // nothing fires no event and would wait forever, which is why main is made 5000px high.
          const scrolled = new Promise((resolve) => {
            window.addEventListener('scroll', () => requestAnimationFrame(resolve), { once: true });
          });
          window.scrollBy(0, step);
          await scrolled;
        }
      },
      [px, times] as const,
    );
  // Steps so small that even two in one frame count as a trembling finger.
  await scrollBy(2, 75);
  // 75 steps of 2 px add up to 150 px, so distance alone does not hide the bar. A single step of
  // 20 px does.
  await expect(bar).toBeInViewport();
  await scrollBy(20);
  await expect(bar).not.toBeInViewport();
  await scrollBy(-10);
  await expect(bar).toBeInViewport();
  await scrollBy(20);
  await expect(bar).not.toBeInViewport();
  await page.getByRole('button', { name: 'Trade' }).click();
  // This is far more than the 20 px that hid the bar on the other screen.
  await scrollBy(300);
  await expect(page.getByRole('tablist', { name: 'Trade / Chart' })).toBeInViewport();
});
