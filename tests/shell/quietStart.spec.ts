import { expect, test } from '#tests/fixtures';
import { dashboard, enter } from '#tests/signingIn';

const WHILE_MS = 3000;

test('nothing is requested twice in the first three seconds after a sign-in', async ({ page, service }) => {
  // After a slow first connection, which needs time to pass, the page requests positions and orders again on purpose.
  await page.clock.setFixedTime(service.now());
  await page.goto('/login');
  const asked: { readonly what: string; readonly at: number }[] = [];
  page.on('request', (request) => {
    asked.push({ what: `${request.method()} ${request.url().replace(service.origin, '')}`, at: Date.now() });
  });
  const answer = page.waitForResponse('**/auth/jwt/login');
  await enter(page, 'trader@corvane.test');
  await answer;
  const answeredAt = Date.now();
  await expect(dashboard(page)).toBeVisible();
  const frameMs = Date.now() - answeredAt;
  await page.waitForTimeout(WHILE_MS);

  const ofService = asked.flatMap(({ what }) => (what.includes('/api/') ? [what] : []));
  console.info(`the frame stands ${frameMs} ms after the answer to the sign-in; asked for since:`, ofService);
  // On a slow machine regular polls come round a second time, so only repetitions within three seconds count.
  const isAgain = ({ what, at }: (typeof asked)[number], index: number) =>
    asked.slice(0, index).some((before) => before.what === what && at - before.at < WHILE_MS);
  expect(asked.filter(isAgain)).toEqual([]);
});
