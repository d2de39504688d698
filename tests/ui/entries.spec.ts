/*
 * Tries out number fields, a form and a slider on a workbench page, which is loaded anew before
 * each test. What a number field shows is compared with a status line of the values it has passed
 * on, because the two may differ while a text is unclear. The slider gets raw touch events, so
 * that the browser itself decides between dragging and scrolling.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

test.beforeEach(async ({ page }) => {
  await page.goto('/workbench/parts?only=Choices,Entries');
  await expect(page.getByRole('heading', { name: 'Parts' })).toBeVisible();
});

const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true });

test('a number is passed on as it is understood, and kept within its limits', async ({ page }) => {
  const numbers = section(page, 'Numbers');
  const values = numbers.getByRole('status');
  const [price, leverage, grids] = ['Harga limit', 'Leverage', 'Jumlah grid'].map((name) =>
    numbers.getByRole('textbox', { name }),
  );
  if (!price || !leverage || !grids) throw new Error('three fields');

  await price.fill('$63,900.50');
  // The values stand in the order of the fields. The second is the leverage, which reads “Mati”
  // while its field is empty.
  await expect(values).toHaveText('63900.5 · Mati · 15 · 100');
  await page.keyboard.press('ArrowUp');
  await expect(price).toHaveValue('63900.6');
  await price.fill('abc');
  await expect(price).toHaveValue('63900.6');

  // "65,000" may mean 65 or 65 thousand, so it is refused, although its beginning was a valid number.
  await price.fill('');
  // Typed key by key, so that the field goes through 65, a valid number; fill would put in the
  // whole text at once.
  await price.pressSequentially('65,000');
  await price.blur();
  await expect(price).toHaveValue('63900.6');
  await expect(price).toHaveAccessibleDescription(/^“65,000” tidak jelas/);
  await expect(values).toHaveText('63900.6 · Mati · 15 · 100');

  await leverage.fill('150');
  await leverage.blur();
  await expect(leverage).toHaveValue('125');
  await expect(leverage).toHaveAccessibleDescription('Paling banyak 125');
  await leverage.fill('');
  // The comma is a decimal one here, and the field takes whole numbers, so 12.6 becomes 13 on
  // Enter.
  await grids.fill('12,6');
  await page.keyboard.press('Enter');
  await expect(grids).toHaveValue('13');
  await expect(values).toHaveText('63900.6 · Mati · 13 · 100');
  await grids.fill('');
  await grids.blur();
  await expect(grids, 'this one is never off').toHaveValue('3');
});

test('a form names missing fields in its own words, and focuses the first one', async ({ page }) => {
  const form = section(page, 'Form');
  const [name, email] = [form.getByLabel('Nama bot'), form.getByLabel('Email')];
  await form.getByRole('button', { name: 'Simpan semua' }).click();
  await expect(name).toBeFocused();
  await expect(name).toHaveAccessibleDescription('Wajib diisi');
  await expect(email).toHaveAccessibleDescription('Wajib diisi');
  // The complaint goes away with typing, without another press of the button.
  await name.fill('Grid');
  await expect(name).toHaveAccessibleDescription('');
  await email.fill('rani');
  await page.keyboard.press('Enter');
  await expect(email).toBeFocused();
  await expect(email).toHaveAccessibleDescription(/^Tulis alamat email/);
  await email.fill('rani@contoh.com');
  await page.keyboard.press('Enter');
  // The count of one shows that the two refused attempts sent nothing.
  await expect(form.getByText('Terkirim 1×')).toBeVisible();
});

test.describe('by finger', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('a slider follows a finger, and does not move when the page is scrolled past it', async ({ page }) => {
    const slider = page.getByRole('slider', { name: 'Bagian dari saldo' });
    // Centred, the slider leaves room for a swipe of 200 pixels upwards. Its box is measured
    // afterwards, since scrolling moves it.
    await slider.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    const hand = await page.context().newCDPSession(page);
    const { x = 0, y = 0, width = 0, height = 0 } = (await slider.boundingBox()) ?? {};
    // The argument is a distance, not a place. Each swipe starts at 80% of the slider's width and
    // covers the distance in five equal moves.
    const swipe = async (to: { readonly x: number; readonly y: number }) => {
      const from = { x: x + width * 0.8, y: y + height / 2 };
      await hand.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
      for (const part of [0.2, 0.4, 0.6, 0.8, 1]) {
        const at = { x: from.x + part * to.x, y: from.y + part * to.y };
        await hand.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [at] });
      }
      await hand.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    };

    // From 80% back by 60% of the width leads to 20%, give or take one for rounding.
    await swipe({ x: -width * 0.6, y: 5 });
    await expect(slider).toHaveAttribute('aria-valuetext', /^(19|20|21)%$/);
    // A tap lands in the middle, so this sets 50%, a value that the next swipe would change if the
    // slider took it.
    await slider.tap();
    await expect(slider).toHaveAttribute('aria-valuetext', '50%');
    const scrolled = await page.evaluate(() => window.scrollY);
    await swipe({ x: 3, y: -200 });
    // The page may move less than the finger, as a browser uses up the first pixels to tell a
    // scroll from a tap, so 50 of the 200 are enough.
    await expect.poll(() => page.evaluate(() => window.scrollY)).toBeGreaterThan(scrolled + 50);
    await expect(slider).toHaveAttribute('aria-valuetext', '50%');
  });
});
