/*
 * Prints how long the dashboard takes to appear once the service has answered a sign-in.
 */
import { test } from '#tests/fixtures';
import { dashboard, enter } from '#tests/signingIn';

test('time from the answer to a sign-in until the application is shown', async ({ page }) => {
  await page.goto('/login');
  // Registered before the form is sent, so that a quick answer is not missed.
  const answered = page.waitForResponse('**/auth/jwt/login').then(() => performance.now());
  await enter(page, 'trader@corvane.test');
  const begin = await answered;
  await dashboard(page).waitFor();
  // Only printed, because a busy machine is no fault.
  console.log(`The application stands ${Math.round(performance.now() - begin)} ms after the answer (goal: 1000 ms)`);
});
