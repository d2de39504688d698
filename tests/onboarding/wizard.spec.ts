/*
 * Browser tests of the first-steps dialog for a user who has not finished it: accessibility,
 * loading order, double clicks, the Back button, and typed keys that must not get lost. Most tests
 * set the stored step through the service and only then load the page, which opens the dialog at
 * that step. Stored steps count from 0 while the dialog counts from 1, so a stored 2 appears as
 * `Step 3 of 5`. What the dialog saves is checked on the page or in the service's log.
 */
import { faultsInBothThemes } from '#tests/accessibilityFaults';
import { callAs, expect, pressTwice, restHand, screenOf, signIn, test } from '#tests/fixtures';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

test('the first steps pass accessibility checks', async ({ page }) => {
  await signIn(page, 'fresh', { language: 'en' });
  const steps = page.getByRole('dialog', { name: 'First steps' });
  for (const step of [0, 1, 2, 3, 4]) {
    await callAs(page, 'PATCH /onboarding/step', { step, completed_step: '' });
    await page.setViewportSize({ width: 1440, height: 900 });
    await page.goto('/');
    await expect(steps.getByRole('heading', { level: 1 })).toBeVisible();
    // Choosing an exchange brings up the fields for the key, so these are checked too.
    if (step === 1) await steps.getByRole('radio', { name: 'OKX' }).click();
    // The step is put into both lists, so that a failure tells at which step the faults were
    // found.
    expect([step, ...(await faultsInBothThemes(page))]).toEqual([step]);
    await page.setViewportSize({ width: 390, height: 844 });
    expect([step, ...(await tooSmallForFingers(page, '.first-steps'))]).toEqual([step]);
  }
});

test('the first steps are loaded before the screen that they cover', async ({ page }) => {
  await signIn(page, 'fresh', { language: 'en' });
  const asked: string[] = [];
  // Keeps the name of the chunk for the two scripts of interest and an empty entry for any other
  // request, which the poll below filters out.
  page.on('request', (request) => asked.push(request.url().match(/(OnboardingWizard|DashboardPage).*js/)?.[1] ?? ''));
  // On a slow connection the profile arrives before the application frame.
  await page.route('**/assets/AppShell*.js', async (route) => {
    await page.waitForResponse('**/api/v1/profile');
    await route.continue();
  });
  await page.goto('/');
  // The comparison is exact, so both scripts must be requested once each and in this order.
  await expect.poll(() => asked.filter(Boolean)).toEqual(['OnboardingWizard', 'DashboardPage']);
});

test('a double click on Next moves on by one step only', async ({ page, service }) => {
  await signIn(page, 'fresh', { language: 'en' });
  await callAs(page, 'PATCH /onboarding/step', { step: 2, completed_step: '' });
  await page.goto('/');
  // Three clicks in quick succession on the same spot, where the next step may show its own
  // button.
  await page.getByRole('button', { name: 'Next' }).click({ clickCount: 3, delay: 60 });
  await expect(page.getByText('Step 4 of 5')).toBeVisible();
  // A surplus step could follow late, so the same text is checked again after a pause.
  await page.waitForTimeout(600);
  await expect(page.getByText('Step 4 of 5')).toBeVisible();
  const sent = (await service.log()).filter(({ method, path }) => method === 'PATCH' && path === '/onboarding/step');
  // The first entry is the test's own call that set the step, so it is left out. A single request
  // must remain, the one that moves from step 2 to 3.
  expect(sent.map(({ body }) => body).slice(1)).toEqual([{ step: 3, completed_step: 'risk' }]);
});

test('a double click on an exchange chooses no other one that scrolls below the pointer', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signIn(page, 'fresh', { language: 'en' });
  await callAs(page, 'PATCH /onboarding/step', { step: 1, completed_step: '' });
  await page.goto('/');
  const exchange = page.getByRole('radio', { name: 'Bybit' });
  await pressTwice(page, exchange, page.getByRole('button', { name: 'Save and check the key' }));
  // Radio buttons exclude each other, so a press that hit another exchange would have unchecked
  // this one.
  await expect(exchange).toBeChecked();
});

test('in a small window, the fields for the key come into view with the exchange', async ({ page }) => {
  await page.setViewportSize({ width: 1000, height: 640 });
  await signIn(page, 'fresh', { language: 'en' });
  await callAs(page, 'PATCH /onboarding/step', { step: 1, completed_step: '' });
  await page.goto('/');
  await page.getByRole('radio', { name: 'Binance' }).click();
  await expect(page.getByRole('button', { name: 'Save and check the key' })).toBeInViewport({ ratio: 1 });
});

test('the browser’s Back goes to the step before, asks before a typed key is lost, and leaves from the first step', async ({
  page,
}) => {
  await signIn(page, 'fresh', { language: 'en' });
  await callAs(page, 'PATCH /onboarding/step', { step: 2, completed_step: '' });
  // Puts the News tab into the history before the dialog, giving the last Back a place to return
  // to.
  await page.goto('/?tab=News');
  await page.goto('/');
  const steps = page.getByRole('dialog', { name: 'First steps' });
  await expect(steps).toContainText('Step 3 of 5');
  await restHand(page);
  await page.goBack();
  await steps.getByRole('radio', { name: 'Bybit' }).click();
  await steps.getByLabel('API secret').fill('top secret');
  // The secret is typed but not saved, so this Back must raise a question instead of changing the
  // step. Cancelling keeps both the step and the text.
  await page.goBack();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(steps.getByLabel('API secret')).toHaveValue('top secret');
  await restHand(page);
  await page.goBack();
  await page.getByRole('button', { name: 'Yes, leave it' }).click();
  await expect(steps).toContainText('Step 1 of 5');
  await restHand(page);
  await page.goBack();
  // On the first step there is no earlier one, so Back leaves the dialog for the page visited
  // before it.
  await expect(page).toHaveURL('/?tab=News');
});

test('a typed key survives a fresh sign-in and the set-up of a second factor', async ({ page, service }) => {
  await signIn(page, 'fresh', { language: 'en' });
  await callAs(page, 'PATCH /onboarding/step', { step: 1, completed_step: '' });
  await page.goto('/');
  const steps = page.getByRole('dialog', { name: 'First steps' });
  await steps.getByRole('radio', { name: 'Bybit' }).click();
  await steps.getByLabel('API key', { exact: true }).fill('good-key-1');
  await steps.getByLabel('API secret').fill('top secret');
  // Prepares a refusal with the given code and then presses Save. The refusal must be ready first,
  // or the key would be stored at once.
  const saveAfter = async (code: string) => {
    const body = { detail: { error: { code, message: '' } } };
    await service.control({ do: 'answer', method: 'POST', path: '/profile/api-credentials', status: 403, body });
    await steps.getByRole('button', { name: 'Save and check the key' }).click();
  };
  await saveAfter('TWOFA_SETUP_REQUIRED');
  await page.getByRole('button', { name: 'Turn it on now' }).click();
  await expect(screenOf(page, 'Settings')).toBeVisible();
  // The dialog only steps aside for Settings. The fields are not filled in again after the return,
  // so they must have kept their contents.
  await expect(steps).toBeHidden();
  await page.getByRole('link', { name: 'Dashboard' }).first().click();

  await saveAfter('REAUTH_REQUIRED');
  const again = page.getByRole('dialog', { name: 'Sign in again to continue' });
  await again.getByLabel('Password').fill('corvane-demo');
  await again.getByRole('button', { name: 'Sign in again' }).click();
  await expect(again).toBeHidden();
  await restHand(page);
  // No refusal is prepared this time, so the key typed at the start of the test finally gets
  // stored.
  await steps.getByRole('button', { name: 'Save and check the key' }).click();
  await expect(steps).toContainText('Bybit LIVE API key saved');
});
