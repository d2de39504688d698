/*
 * Checks that unsaved input is shared by two tabs and outlives a reload or a closed page. Pages of
 * one context share their storage, as tabs of one browser do. openForms returns once "From" shows
 * 22:00, so it suits only a user whose schedule still starts then.
 */
import type { Page } from '@playwright/test';
import { expect, signIn, test } from '#tests/fixtures';

test.use({ build: 'workbench' });

const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });

async function openForms(page: Page): Promise<Page> {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/workbench/forms');
  await expect(field(page, 'From')).toHaveValue('22:00');
  return page;
}

test('two tabs share unsaved changes, and neither undoes what the other has saved', async ({ context }) => {
  const one = await openForms(await context.newPage());
  const two = await openForms(await context.newPage());
  await field(one, 'Daily digest').fill('10:00');
  await field(two, 'From').fill('21:00');
  await expect(field(two, 'Daily digest')).toHaveValue('10:00');
  await expect(field(one, 'From')).toHaveValue('21:00');

  // The other tab does not refetch the record, and still shows what was saved.
  await one.getByRole('button', { name: 'Save' }).click();
  await expect(one.getByText('Saved', { exact: true })).toBeVisible();
  await expect(two.getByRole('button', { name: 'Save' })).toBeDisabled();
  await field(two, 'To').fill('06:00');
  // "To" is not saved yet, so after the reload it can only come from the kept draft.
  await two.reload();
  await expect(field(two, 'To')).toHaveValue('06:00');
  await two.getByRole('button', { name: 'Save' }).click();
  await expect(two.getByText('Saved', { exact: true })).toBeVisible();
  await one.reload();
  // Two tabs saved these values in two steps. The second save must not have put older values back.
  for (const [name, value] of [
    ['From', '21:00'],
    ['To', '06:00'],
    ['Daily digest', '10:00'],
  ] as const)
    await expect(field(one, name)).toHaveValue(value);
});

test('a limit is saved even if its page is closed right after the change', async ({ page, context }) => {
  await openForms(page);
  await field(page, 'Losses in a row').fill('7');
  // Closes the page without its beforeunload handlers, so the change can't depend on them.
  await page.close({ runBeforeUnload: false });
  const other = await openForms(await context.newPage());
  await expect(field(other, 'Losses in a row')).toHaveValue('7');
});
