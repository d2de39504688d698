/*
 * Opens the parts page of the workbench build in a browser and checks what a user or a screen
 * reader would meet: faults, sizes, fonts, keys, scrolling, busy and error states, and the theme.
 * The tests go through `openParts`, usually naming one section, then change the viewport, emulated
 * media or input and read the result. Locator assertions retry until the page has reacted, whereas
 * a plain `expect` on an awaited value reads once, so it has to follow a step that has already
 * waited.
 */
import type { Page } from '@playwright/test';
import { faultsInBothThemes } from '#tests/accessibilityFaults';
import { expect, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

test.use({ build: 'workbench' });

const DESKTOP = { width: 1440, height: 900 };
const PHONE = { width: 390, height: 844 };

/**
 * An empty `only` makes the `&&` yield an empty string, so the address carries no query; 'Tables'
 * gives `/workbench/parts?only=Tables`. Waiting for the heading keeps callers from measuring a
 * page that isn't rendered yet.
 */
async function openParts(page: Page, only = ''): Promise<void> {
  await page.goto(`/workbench/parts${only && `?only=${only}`}`);
  await expect(page.getByRole('heading', { name: 'Parts' })).toBeVisible();
}

for (const viewport of [DESKTOP, PHONE]) {
  test(`the parts have no accessibility faults, ${viewport.width} px wide`, async ({ page }) => {
    await openParts(page);
    await page.setViewportSize(viewport);
    // Comparing with an empty list, not a length, prints the faults themselves on failure.
    expect(await faultsInBothThemes(page)).toEqual([]);
  });
}

test('on a phone every control is large enough for a finger', async ({ page }) => {
  await openParts(page);
  await page.setViewportSize(PHONE);
  expect(await tooSmallForFingers(page, 'main')).toEqual([]);
});

test('all fonts load, including the one for arrows', async ({ page }) => {
  await openParts(page);
  const loaded = await page.evaluate(async () => {
    await document.fonts.ready;
    // Only plain values come back from the browser, so each face becomes a string. The start of
    // its range tells apart files of one family and weight: `U+20-7` and `U+2009` are both Plex
    // Sans 400.
    return [...document.fonts].flatMap(({ status, family, weight, unicodeRange }) =>
      status === 'loaded' ? [`${family.replaceAll('"', '')} ${weight} ${unicodeRange.slice(0, 6)}`] : [],
    );
  });
  expect(loaded).toEqual(
    expect.arrayContaining(['Plex Sans 400 U+20-7', 'Plex Sans 400 U+2009', 'Plex Condensed 500 U+20-7']),
  );
});

test('tabs are a single stop for the Tab key, and the arrow keys go round them', async ({ page }) => {
  await openParts(page, 'Choices');
  const tab = (name: string) => page.getByRole('tab', { name });
  await tab('Posisi').click();
  // Posisi is the first tab and Alert the last, so one step left must wrap to the end and one step
  // right must wrap back.
  await page.keyboard.press('ArrowLeft');
  await expect(tab('Alert')).toBeFocused();
  await expect(page.getByRole('tabpanel', { name: 'Alert' })).toHaveText('Alert');
  await page.keyboard.press('ArrowRight');
  await expect(tab('Posisi')).toHaveAttribute('aria-selected', 'true');
  await page.keyboard.press('End');
  await expect(tab('Alert')).toBeFocused();
  await page.keyboard.press('Tab');
  // The intersection counts tabs that have the focus. Zero means that Tab left the whole list
  // instead of stopping at the next tab.
  await expect(page.getByRole('tab').and(page.locator(':focus'))).toHaveCount(0);
});

test('a table that scrolls sideways can be focused, and marks on both sides where a figure may be cut', async ({
  page,
}) => {
  await openParts(page, 'Tables');
  const table = page.getByRole('table', { name: 'Posisi aktif' });
  const box = page.locator('.scroll').filter({ has: table });
  const first = table.getByRole('rowheader').first();
  const edge = () => first.evaluate((cell) => getComputedStyle(cell, '::after').content);
  // The result is the right end of the fade in pixels. A `left` of `auto` parses to NaN, which is
  // how the last assertion recognises that no fade is placed there.
  const endOfFade = () =>
    first.evaluate((cell) => {
      const { left, width } = getComputedStyle(cell, '::before');
      return Number.parseFloat(left) + Number.parseFloat(width);
    });
  await expect(table.getByRole('rowheader', { name: 'BTC' })).toBeVisible();
  await expect(table.getByRole('button', { name: 'Tutup BTC' })).toBeVisible();
  await expect(box).not.toHaveAttribute('tabindex');

  // At this width the table no longer fits, and only then does its box become a stop for the
  // keyboard.
  await page.setViewportSize({ width: 320, height: 640 });
  await expect(box).toHaveAttribute('tabindex', '0');
  expect(await edge()).toBe('none');
  expect(await endOfFade()).toBe(await box.evaluate(({ clientWidth }) => clientWidth));
  // The browser clamps the offset, so the full scroll width always reaches the far end. The mark
  // on the header follows the scrolling with a delay, hence the poll before the single read.
  await box.evaluate((scroller) => scroller.scrollTo({ left: scroller.scrollWidth }));
  await expect.poll(edge).not.toBe('none');
  expect(await endOfFade()).toBeNaN();
});

test('a row that scrolls fades out where more follows, with reduced motion too', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await openParts(page, 'Choices');
  const row = page.getByRole('tablist').first();
  const fades = () =>
    row.evaluate((box) => ['--fade-start', '--fade-end'].map((name) => getComputedStyle(box).getPropertyValue(name)));
  expect(await fades()).toEqual(['0px', '0px']);
  await row.evaluate((box) => {
    box.style.width = '120px';
  });
  // At 0 more follows only at the end, at 40 on both sides, and 999 is clamped to the end, where
  // only the start fades. `as const` keeps each pair a tuple, so `left` stays a number.
  for (const [left, expected] of [
    [0, ['0px', '24px']],
    [40, ['24px', '24px']],
    [999, ['24px', '0px']],
  ] as const) {
    await row.evaluate((box, to) => box.scrollTo({ left: to }), left);
    await expect.poll(fades).toEqual(expected);
  }
});

test('a busy button keeps focus and width, says so and ignores further presses', async ({ page }) => {
  await openParts(page, 'Buttons');
  // Names match by substring, so this locator still finds the button once it is called 'Kirim
  // sedang diproses'.
  const button = page.getByRole('button', { name: 'Kirim' });
  const presses = page.getByRole('status').filter({ hasText: /^\d$/ });
  await button.focus();
  const { width } = (await button.boundingBox()) ?? {};
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(button).toHaveAccessibleName('Kirim sedang diproses');
  await expect(button).toBeFocused();
  expect((await button.boundingBox())?.width).toBe(width);
  // Waiting for the end of the work first gives a wrongly accepted second press time to show up in
  // the count.
  await expect(button).toHaveAttribute('aria-busy', 'false');
  await expect(presses).toHaveText('1');
});

test('an error belongs to its field and disappears when it is corrected', async ({ page }) => {
  await openParts(page, 'Fields');
  const stop = page.getByRole('textbox', { name: 'Stop loss' });
  await expect(stop).toHaveAccessibleDescription('Harus di bawah harga entry untuk long');
  await stop.fill('62,650.0');
  await expect(stop).toHaveAccessibleDescription('');
  await expect(stop).toHaveAttribute('aria-invalid', 'false');
});

test.describe('theme', () => {
  const shown = (theme: string) => ['data-theme', theme] as const;

  test('follows the system until the button is pressed, and then keeps the choice', async ({ page }) => {
    await openParts(page, 'Type');
    const html = page.locator('html');
    // A stored value that is no theme must count as no choice: after the reload the page follows
    // the system and has replaced it with 'system'.
    await page.evaluate(() => localStorage.setItem('cv.theme', 'purple'));
    await page.emulateMedia({ colorScheme: 'light' });
    await page.reload();
    await expect(html).toHaveAttribute(...shown('light'));
    expect(await page.evaluate(() => localStorage.getItem('cv.theme'))).toBe('system');
    await page.emulateMedia({ colorScheme: 'dark' });
    await expect(html).toHaveAttribute(...shown('dark'));

    const toggle = page.getByRole('button', { name: 'Toggle theme' });
    await toggle.click();
    await expect(html).toHaveAttribute(...shown('light'));
    await toggle.click();
    await expect(html).toHaveAttribute(...shown('dark'));
    // The system now differs from the chosen dark, so dark after the reload can only come from the
    // stored choice.
    await page.emulateMedia({ colorScheme: 'light' });
    await page.reload();
    await expect(html).toHaveAttribute(...shown('dark'));
  });

  test('changes in other tabs too', async ({ page, context }) => {
    await openParts(page, 'Type');
    const other = await context.newPage();
    await openParts(other, 'Type');
    await page.emulateMedia({ colorScheme: 'dark' });
    await page.getByRole('button', { name: 'Toggle theme' }).click();
    await expect(page.locator('html')).toHaveAttribute(...shown('light'));
    // Both tabs emulate a dark system, so light in this one can only stem from the press in the
    // other. They share storage because they belong to one context.
    await other.emulateMedia({ colorScheme: 'dark' });
    await expect(other.locator('html')).toHaveAttribute(...shown('light'));
  });
});
