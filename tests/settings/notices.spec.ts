/*
 * Double clicks the buttons that create a token, revoke it and request a payout, then asks the
 * service how often each took effect.
 */
import { callAs, expect, restHand, signIn, test } from '#tests/fixtures';

test('a double click creates a token, revokes one and requests a payout only once', async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/?tab=Settings&panel=api');
  const labels = async () => (await callAs(page, 'GET /webhook/tokens')).map(({ label }: { label: string }) => label);
  for (const label of ['First', 'Second']) {
    await page.getByLabel('Name, if you like').fill(label);
    await page.getByRole('button', { name: 'Create token' }).dblclick();
    await expect(page.getByRole('button', { name: `Revoke ${label}` })).toBeVisible();
    // The next press on the same button is meant to create another token, so restHand separates
    // the two.
    await restHand(page);
  }
  expect(await labels()).toEqual(['Second', 'First']);
  // First can move up into the place of Second, where the other half of the double click must not
  // revoke it.
  await page.getByRole('button', { name: 'Revoke Second' }).dblclick();
  await expect(page.getByRole('button', { name: /^Revoke/ })).toHaveCount(1);
  expect(await labels()).toEqual(['First']);

  await page.getByRole('button', { name: 'Referral' }).click();
  await page.getByLabel('Network').last().fill('TRC20');
  await page.getByLabel('Address').last().fill('T123');
  await page.getByRole('button', { name: 'Save' }).dblclick();
  const ask = page.getByRole('button', { name: 'Request payout' });
  await ask.dblclick();
  await expect(page.getByText('Requested').first()).toBeVisible();
  await expect(ask).toBeDisabled();
  // The screen alone would not reveal a second payout.
  expect(await callAs(page, 'GET /referral/payouts')).toHaveLength(1);
});
