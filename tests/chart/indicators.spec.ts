/*
 * Turns indicators on and off through the chart's menu and checks what appears on the chart, in
 * the menu and after a reload. The tests start from `openChart` and then `openMenu`, and find
 * nearly everything by its accessible name. Those names carry settings, such as the periods of the
 * MACD, so a changed setting also changes the name to look for. The last group repeats the main
 * steps on a phone and measures whether the controls are large enough.
 */
import type { Page } from '@playwright/test';
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { expect, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

test.use({ build: 'workbench' });

/**
 * Waits for an opening bracket in the legend, so the menu isn't opened on a chart that is still
 * loading.
 */
async function openChart(page: Page): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/workbench/chart');
  await expect(page.locator('.chart-legend')).toContainText('(');
}

/**
 * The match is exact because names contain one another: `RSI(14)` is also part of `Settings:
 * RSI(14)` and `Turn off RSI(14)`.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Found by its title, since the text of this button changes with the number of indicators that are
 * on.
 */
const openMenu = (page: Page) => page.getByTitle('Indicators').click();

test('an indicator gets a pane, whose button also turns it off in the menu', async ({ page }) => {
  await openChart(page);
  await openMenu(page);
  // The menu writes the MACD with a space before the bracket, the pane without one. Both spellings
  // below are intended.
  for (const name of ['RSI(14)', 'CCI(20)', 'MACD (12, 26, 9)']) await button(page, name).press('Enter');
  await expect(page.getByTitle('Indicators')).toContainText('3');
  await page.keyboard.press('Escape');
  // The panes may still be moving to their places.
  await expect(async () => {
    // Boxes are snapshots that don't wait, so the whole block is retried until the positions fit
    // together.
    const [rsi, cci, macd] = await Promise.all(
      ['RSI(14)', 'CCI(20)', 'MACD(12, 26, 9)'].map((name) => button(page, `Turn off ${name}`).boundingBox()),
    );
    // The RSI and the CCI share a pane, with their buttons 22 pixels apart in one row. With the
    // RSI's button at (500, 300), the CCI's is at (478, 300) and the MACD's at x 500, below 340.
    expect(cci).toMatchObject({ x: (rsi?.x ?? 0) - 22, y: rsi?.y });
    expect(macd).toMatchObject({ x: rsi?.x });
    expect(macd?.y).toBeGreaterThan((rsi?.y ?? 0) + 40);
  }).toPass({ timeout: 20_000 });
  const names = page.locator('.indicator-names');
  // Two elements for three indicators, again because of the shared pane. The CCI comes first there
  // although the RSI was turned on before it.
  await expect(names).toHaveText(['CCI(20)RSI(14)', 'MACD(12, 26, 9)']);

  await button(page, 'Turn off RSI(14)').click();
  await expect(button(page, 'Turn off CCI(20)')).toBeVisible();
  await openMenu(page);
  await expect(button(page, 'RSI(14)')).toHaveAttribute('aria-pressed', 'false');
  await expect(button(page, 'CCI(20)')).toHaveAttribute('aria-pressed', 'true');
});

test('settings of indicators survive a reload, but all indicators are off', async ({ page }) => {
  await openChart(page);
  await openMenu(page);
  await button(page, 'Settings: MACD (12, 26, 9)').click();
  // Zero and an empty field fall back to the default of 12, while a negative number is raised to
  // the lowest value, 1. The 800 must stay last, because the name checked after the reload
  // contains it.
  for (const [typed, kept] of [
    ['30', '30'],
    ['0', '12'],
    ['', '12'],
    ['-3', '1'],
    ['800', '800'],
  ] as const) {
    await page.getByLabel('Fast').fill(typed);
    // Leaves the field, so that the corrected value is checked and not the typed one.
    await page.getByLabel('Fast').press('Tab');
    await expect(page.getByLabel('Fast')).toHaveValue(kept);
  }
  await button(page, 'Settings: EMA').click();
  await button(page, '+ EMA').click();
  // The last field belongs to the line that was just added; the first one keeps its period of 20.
  await page.getByLabel('Period').last().fill('200');
  await page.getByRole('combobox', { name: 'Width' }).last().click();
  await page.getByRole('option', { name: '4px' }).click();
  expect(await accessibilityFaults(page, '.pop')).toEqual([]);
  // Both lines are one indicator in the menu: one press turns them on and the count is 1, though
  // two names appear on the chart.
  await button(page, 'EMA ×2').click();
  await expect(page.getByTitle('Indicators')).toContainText('1');
  await expect(page.locator('.indicator-names')).toHaveText('EMA(20)EMA(200)');

  await page.reload();
  await openMenu(page);
  // The second line is still in the name, so the settings were kept, while the button is no longer
  // pressed.
  await expect(button(page, 'EMA ×2')).toHaveAttribute('aria-pressed', 'false');
  await expect(button(page, 'MACD (800, 26, 9)')).toBeVisible();
  await button(page, 'Settings: EMA ×2').click();
  await expect(page.getByLabel('Period').last()).toHaveValue('200');
  await expect(page.getByRole('combobox', { name: 'Width' }).last()).toHaveText('4px');
  await button(page, 'Reset to default').click();
  // The plain name is back, without ×2, so the reset has removed the added line.
  await expect(button(page, 'EMA')).toBeVisible();
});

test.describe('by thumb', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('everything in the menu is large enough for a thumb', async ({ page }) => {
    await openChart(page);
    await openMenu(page);
    await button(page, 'Settings: EMA').click();
    await button(page, '+ EMA').click();
    // Measured with the settings open, since their fields and buttons have to be large enough too.
    expect(await tooSmallForFingers(page, '.indicator-menu')).toEqual([]);
    await button(page, 'Settings: RSI(14)').click();
    expect(await tooSmallForFingers(page, '.indicator-menu')).toEqual([]);
    await button(page, 'RSI(14)').click();
    // The label may be in either of two languages, and `first` keeps a second match from failing
    // the click.
    await page
      .getByRole('button', { name: 'Tutup' })
      .or(page.getByRole('button', { name: 'Close' }))
      .first()
      .click();
    // The pane's button must work by touch as well, where no mouse hovers over the pane.
    await button(page, 'Turn off RSI(14)').tap();
    await expect(button(page, 'Turn off RSI(14)')).toBeHidden();
  });
});
