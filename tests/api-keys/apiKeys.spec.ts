/*
 * Checks in a real browser what the dialog for a new API key does with pointers, sessions, small
 * screens and accessibility rules. Each test signs in through openKeys, and typeKey then fills the
 * dialog but leaves saving to the test, so that a delayed or broken answer can be set up in
 * between. What was really sent is read from the log of the service.
 */
import type { Page } from '@playwright/test';
import { faultsInBothThemes } from '#tests/accessibilityFaults';
import { expect, screenOf, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

const dialog = (page: Page) => page.getByRole('dialog', { name: 'Connect new API key' });
const keyField = (page: Page) => dialog(page).getByRole('textbox', { name: 'API Key' });

/**
 * English is chosen because the locators above use English labels. The wait for the count makes
 * sure that the stored keys have loaded.
 */
async function openKeys(page: Page): Promise<void> {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=API+Keys');
  await expect(screenOf(page, 'API Keys')).toContainText('3 connected');
}

async function typeKey(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Connect new API key' }).click();
  await keyField(page).fill('good-key-1');
  await dialog(page).getByLabel('API Secret').fill('top secret');
}

test('a double click stores a key once, and a drag that ends outside leaves the dialog open', async ({
  page,
  service,
}) => {
  await openKeys(page);
  await typeKey(page);
  const field = await keyField(page).boundingBox();
  await page.mouse.move((field?.x ?? 0) + 40, (field?.y ?? 0) + 10);
  await page.mouse.down();
  // The button goes down in the field and up outside the dialog. Browsers then send the click to a
  // common ancestor of both places, which can look like a click on the backdrop.
  await page.mouse.move(20, 400, { steps: 3 });
  await page.mouse.up();
  await expect(keyField(page)).toHaveValue('good-key-1');

  // The delay keeps the first request open while the other clicks arrive, so a missing guard would
  // show up as a second POST in the log.
  await service.control({ do: 'answer', method: 'POST', path: '/profile/api-credentials', delayMs: 300 });
  await dialog(page).getByRole('button', { name: 'Save encrypted' }).click({ clickCount: 3 });
  await expect(dialog(page)).toBeHidden();
  const sent = (await service.log()).filter(
    ({ method, path }) => method === 'POST' && path.endsWith('/api-credentials'),
  );
  expect(sent).toHaveLength(1);
});

test('a typed key is gone when another user signs in', async ({ page, service }) => {
  await openKeys(page);
  await typeKey(page);
  // Ends the session while the dialog is still filled in, so that saving leads to the sign-in
  // form.
  await service.control({ do: 'revoke', email: 'trader@corvane.test' });
  await dialog(page).getByRole('button', { name: 'Save encrypted' }).click();
  await page.getByLabel('Email').fill('admin@corvane.test');
  await page.getByLabel('Password').fill('corvane-demo');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('button', { name: 'Hubungkan API key' }).click();
  await expect(page.getByRole('textbox', { name: 'API Key' })).toHaveValue('');
  // Spreading copies the entries of both storages into plain objects, which lets one search cover
  // all their values.
  const kept = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
  expect(kept).not.toContain('top secret');
});

test('on a phone the dialog shows the whole error of a key that was not stored', async ({ page, service }) => {
  await openKeys(page);
  await page.setViewportSize({ width: 390, height: 844 });
  await typeKey(page);
  await service.control({ do: 'answer', method: 'POST', path: '/profile/api-credentials', cut: 'before' });
  await dialog(page).getByRole('button', { name: 'Save encrypted' }).click();
  const refusal = dialog(page).getByRole('alert');
  await expect(refusal).toContainText('Check before trying again.');
  // Zero means that the text is no taller than its box, so no part of the message is cut off or
  // has to be scrolled to.
  expect(await refusal.evaluate((note) => note.scrollHeight - note.clientHeight)).toBe(0);
});

test('keys and dialog pass accessibility checks', async ({ page }) => {
  await openKeys(page);
  await expect(page.getByText('Read + Trade').first()).toBeVisible();
  expect(await faultsInBothThemes(page)).toEqual([]);
  // Finger sizes are measured at phone width, after the themes were checked at the wider size.
  await page.setViewportSize({ width: 390, height: 844 });
  expect(await tooSmallForFingers(page, 'main')).toEqual([]);
  await typeKey(page);
  expect(await faultsInBothThemes(page, '.overlays')).toEqual([]);
  expect(await tooSmallForFingers(page, '.dialog')).toEqual([]);
});
