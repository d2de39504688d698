/*
 * Checks that opening the sign-in page is enough to register `/sw.js` for the whole origin;
 * `ready` waits until a worker is active.
 */
import { expect, test } from '#tests/fixtures';

test('the first page registers the worker that shows notifications, for the whole site', async ({ page, service }) => {
  await page.goto('/login');
  const worker = () =>
    page.evaluate(async () => {
      const { scope, active } = await navigator.serviceWorker.ready;
      return [scope, active?.scriptURL];
    });
  expect(await worker()).toEqual([`${service.origin}/`, `${service.origin}/sw.js`]);
});
