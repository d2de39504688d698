import type { Page } from '@playwright/test';
import { test as base, expect } from '#tests/fixtures';
import { signInPage } from '#tests/signingIn';

/** A page that may break the rules: others fail their test then. */
const test = base.extend<{ readonly freePage: Page }>({
  async freePage({ browser, service }, use) {
    const context = await browser.newContext({ baseURL: service.origin });
    await use(await context.newPage());
    await context.close();
  },
});

test('no other site can lay the application unseen under its own buttons', async ({ freePage, service }) => {
  // Under its other name this machine is another site, and this address has no policy of its own.
  await freePage.goto(`${service.origin.replace('localhost', '127.0.0.1')}/control/log`);
  await freePage.evaluate((address) => {
    const frame = document.createElement('iframe');
    frame.src = address;
    document.body.append(frame);
  }, `${service.origin}/login`);
  await expect.poll(() => freePage.frames().at(-1)?.url()).toMatch(/^chrome-error:/);
});

test('a script or style that finds its way into the page does nothing', async ({ freePage }) => {
  await freePage.goto('/login');
  await expect(signInPage(freePage)).toBeVisible();
  await freePage.evaluate(() => {
    document.body.insertAdjacentHTML(
      'beforeend',
      '<img src="/none" onerror="document.title = 1"><style>main { display: none }</style>',
    );
    const script = document.createElement('script');
    script.textContent = 'document.title = 2';
    document.body.append(script);
  });
  await freePage.waitForTimeout(300);
  await expect(freePage).toHaveTitle(/Corvane/);
  await expect(signInPage(freePage)).toBeVisible();
});
