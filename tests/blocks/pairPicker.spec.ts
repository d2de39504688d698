/*
 * Drives the pair picker in a browser, from opening its dialog to choosing a pair, by keyboard, by
 * mouse and at phone size. Every test starts signed in on the pairs page and opens the dialog
 * through the same trigger. The service fixture is used where the answers or requests behind the
 * dialog matter: it can force a failure, and its log shows which changes were really sent.
 */
import { accessibilityFaults } from '#tests/accessibilityFaults';
import { expect, restHand, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

test.use({ build: 'workbench' });

test.beforeEach(async ({ page }) => {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto('/workbench/pairs');
});

test('a pair is found and chosen by keyboard alone', async ({ page }) => {
  const trigger = page.getByTitle('Choose a pair');
  await trigger.press('Enter');
  const search = page.getByRole('dialog', { name: 'Choose a pair' }).getByRole('combobox', { name: 'Find a pair' });
  await expect(search).toBeFocused();
  await expect(page.getByRole('row', { name: /BTC/ })).toBeVisible();
  expect(await accessibilityFaults(page, '.pp-sheet')).toEqual([]);
  // Typed into the page rather than into a field, so the words reach the search only because it
  // has the focus.
  await page.keyboard.type('no such');
  await expect(page.getByText('No pair in this list matches “no such”. Look under “All”.')).toBeVisible();
  await page.getByText('All', { exact: true }).click();
  // The click on “All” must neither clear the search nor take its focus, so the new letters join
  // the old ones as “no suchcoin”.
  await page.keyboard.type('coin');
  await expect(page.getByText('No pair matches “no suchcoin”.')).toBeVisible();
  // Filling replaces the earlier text. The leading blank and the small letters must not keep
  // ETHUSDT from being found.
  await search.fill(' eth');
  await search.press('ArrowDown');
  await search.press('ArrowUp');
  await search.press('Enter');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.locator('output')).toHaveText('ETHUSDT');
  await expect(trigger).toBeFocused();
  await expect(trigger).toContainText(/spot: \$[\d,]+\.\d\d/);
});

test('a watchlist that could not be loaded is not called empty', async ({ page, service }) => {
  // The failure is repeated often enough to outlast repeated requests by the client.
  await service.control({ do: 'answer', method: 'GET', path: '/watchlist', status: 503, times: 100 });
  await page.getByTitle('Choose a pair').click();
  await page.getByRole('radiogroup').getByText('Watchlist').click();
  await expect(page.getByText('The pairs could not be loaded.')).toBeVisible();
});

test('the star removes a pair from the watchlist of the exchange it was added with, and does not choose the pair', async ({
  page,
  service,
}) => {
  await page.getByTitle('Choose a pair').click();
  // Reading the list again is left out, so only changes count, each cut down to its method and
  // what follows the watchlist path.
  const changes = async () =>
    (await service.log()).flatMap(({ method, path }) =>
      method !== 'GET' && path.includes('/watchlist') ? [`${method} ${path.replace(/^.*\/watchlist/, '')}`] : [],
    );
  // The picker lists the markets of another exchange.
  await page.getByRole('button', { name: 'Remove from the watchlist: BTCUSDT' }).click();
  await expect.poll(changes).toEqual([expect.stringMatching(/^DELETE \/BTCUSDT\?exchange=(?!okx)/)]);
  const add = page.getByRole('button', { name: 'Add to the watchlist: BTCUSDT' });
  await expect(add).toBeVisible();
  await restHand(page);
  // A double click may add the pair only once: one removal and one addition make the two changes
  // expected below.
  await add.dblclick();
  await expect(page.getByRole('button', { name: 'Remove from the watchlist: BTCUSDT' })).toBeVisible();
  expect(await changes()).toHaveLength(2);
  await expect(page.getByRole('dialog')).toBeVisible();
});

test('on a phone the controls of the pair picker are large enough for a thumb', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByTitle('Choose a pair').click();
  await expect(page.getByRole('row', { name: /BTC/ })).toBeVisible();
  expect(await tooSmallForFingers(page, '.pp-sheet')).toEqual([]);
});
