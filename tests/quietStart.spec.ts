/*
 * Records the requests from just before the sign-in until three seconds after the dashboard
 * appears, and fails if a method and address occur twice.
 */
import { expect, test } from './fixtures';
import { dashboard, enter } from './signingIn';

test('in the first three seconds after a sign-in nothing is asked for twice', async ({ page, service }) => {
  await page.goto('/login');
  const asked: string[] = [];
  page.on('request', (request) => asked.push(`${request.method()} ${request.url().replace(service.origin, '')}`));
  // Starts to wait before the form is sent, or a quick answer could be missed.
  const answer = page.waitForResponse('**/auth/jwt/login');
  await enter(page, 'trader@corvane.test');
  await answer;
  const answeredAt = Date.now();
  await expect(dashboard(page)).toBeVisible();
  const frameMs = Date.now() - answeredAt;
  await page.waitForTimeout(3000);

  const ofService = asked.filter((request) => request.includes('/api/'));
  console.info(`the frame stands ${frameMs} ms after the answer to the sign-in; asked for since:`, ofService);
  // Of A, B, A the last stays, because its first index is 0.
  expect(asked.filter((request, index) => asked.indexOf(request) !== index)).toEqual([]);
});
