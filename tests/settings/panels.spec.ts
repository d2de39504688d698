/*
 * Checks in a real browser what depends on layout, touch or leaving the page. eachPanel signs in
 * as an admin, opens the panels in turn and hands each name to a check once the content has
 * loaded. The other tests open one panel by its address and look at positions, overlaps or what is
 * stored after the user has left.
 */
import type { Locator, Page } from '@playwright/test';
import { faultsInBothThemes } from '#tests/accessibilityFaults';
import { expect, isUncovered, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

/** Opens all panels, one after the other. */
async function eachPanel(page: Page, look: (name: string) => Promise<void>): Promise<void> {
  await signIn(page, 'admin', { language: 'en' });
  await page.goto('/settings');
  const panels = page.getByRole('navigation', { name: 'Settings' }).getByRole('button');
  // The last panel is listed once all data about the user has loaded.
  await expect(panels.filter({ hasText: 'Referral' })).toBeVisible();
  // all() does not wait but takes the buttons that exist now, so the list has to be complete
  // before.
  for (const panel of await panels.all()) {
    await panel.click();
    const shown: Locator = page.locator('.settings-panel');
    // The heading comes first, because a panel that has not appeared yet has no busy parts either.
    await expect(shown.getByRole('heading', { level: 2 }).first()).toBeVisible();
    await expect(shown.locator('[aria-busy="true"]')).toHaveCount(0);
    await look((await panel.textContent()) ?? '');
  }
}

test('no panel of the settings has accessibility faults', async ({ page }) => {
  // The name is the message of the check, so a failure tells which panel it was.
  await eachPanel(page, async (name) => expect(await faultsInBothThemes(page, 'main'), name).toEqual([]));
});

test('what is said about a limit has the whole line', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/settings?panel=botcfg');
  const limit = page.getByLabel('Drawdown alert (USD)');
  await limit.fill('1,000');
  await limit.blur();
  const remark = await page.getByText('“1,000” is unclear as a number.').boundingBox();
  // A remark squeezed into a narrow column would wrap and become taller than this.
  expect(remark?.height).toBeLessThan(40);
});

test('the message about saved settings leaves the button to save again free', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/settings?panel=notif');
  await page.getByRole('checkbox').first().click();
  const save = page.getByRole('button', { name: 'Save changes' });
  await save.click();
  await expect(page.locator('.toast')).toBeVisible();
  // Checked while the message is still visible, since it could cover the button only then.
  expect(await isUncovered(save)).toBe(true);
});

test('a limit is saved even if the user leaves while typing it', async ({ page, context }) => {
  const openLimit = async (tab: Page) => {
    await signIn(tab, 'trader', { language: 'en' });
    await tab.goto('/settings?panel=botcfg');
    return tab.getByLabel('Daily loss limit (% per day)');
  };
  // fill leaves the focus in the field, so nothing has saved the 5 before "Sign out" is clicked.
  await (await openLimit(page)).fill('5');
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(page).toHaveURL('/login');
  const limit = await openLimit(page);
  await expect(limit).toHaveValue('5');
  await limit.fill('7');
  // The page closes without its beforeunload handlers, so saving must not rely on them.
  await page.close({ runBeforeUnload: false });
  await expect(await openLimit(await context.newPage())).toHaveValue('7');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('the settings have large enough touch targets, and nothing overflows', async ({ page }) => {
    await eachPanel(page, async (name) => {
      expect(await tooSmallForFingers(page, '.settings-panel'), name).toEqual([]);
      // Content wider than the window would raise this above the 390 pixels of the viewport.
      const width = await page.evaluate(() => document.documentElement.scrollWidth);
      expect(width, name).toBe(390);
    });
  });

  test('a threshold is typed above “Save changes”, not behind it', async ({ page }) => {
    await signIn(page, 'trader', { language: 'en' });
    await page.goto('/settings?panel=notif');
    const threshold = page.getByRole('textbox', { name: 'Threshold' });
    await threshold.tap();
    // The window gets lower as if by an on-screen keyboard.
    await page.setViewportSize({ width: 390, height: 400 });
    await page.keyboard.type('5');
    const save = await page.getByRole('button', { name: 'Save changes' }).boundingBox();
    // Measures the middle of the field, where the typed text is, and is polled because scrolling
    // may take a moment.
    const text = async () => {
      const box = await threshold.boundingBox();
      return (box?.y ?? 0) + (box?.height ?? 0) / 2;
    };
    await expect.poll(text).toBeLessThan(save?.y ?? 0);
  });
});
