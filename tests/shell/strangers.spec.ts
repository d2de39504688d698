/*
 * Checks that other sites and injected code gain no hold on the application: it can't be framed,
 * foreign scripts and styles do nothing, and a click meant for a closed window hits nothing. The
 * tests use `freePage`, which lives in a browser context of its own for the length of one test.
 */
import type { Page } from '@playwright/test';
import { test as base, expect } from '#tests/fixtures';
import { signInPage } from '#tests/signingIn';

/** Page that may violate the content security policy; other pages fail their test for it. */
const test = base.extend<{ readonly freePage: Page }>({
  async freePage({ browser, service }, use) {
    const context = await browser.newContext({ baseURL: service.origin });
    await use(await context.newPage());
    await context.close();
  },
});

test('no other site can embed the application in a frame', async ({ freePage, service }) => {
  // 127.0.0.1 counts as another site than localhost, and this address has no policy of its own.
  await freePage.goto(`${service.origin.replace('localhost', '127.0.0.1')}/control/log`);
  await freePage.evaluate((address) => {
    const frame = document.createElement('iframe');
    frame.src = address;
    document.body.append(frame);
  }, `${service.origin}/login`);
  // A refused frame ends on the browser's own error page, whose address has this scheme.
  await expect.poll(() => freePage.frames().at(-1)?.url()).toMatch(/^chrome-error:/);
});

test('an injected script or style has no effect', async ({ freePage }) => {
  await freePage.goto('/login');
  await expect(signInPage(freePage)).toBeVisible();
  await freePage.evaluate(() => {
    document.body.insertAdjacentHTML(
      'beforeend',
      '<img src="/none" onerror="document.title = 1"><style>main { display: none }</style>',
    );
    // Script elements that arrive as HTML text do not run in any case, so this one is built and
    // appended.
    const script = document.createElement('script');
    script.textContent = 'document.title = 2';
    document.body.append(script);
  });
  // The image reports its failure a little later; without the wait the checks could pass before
  // the handler had its chance.
  await freePage.waitForTimeout(300);
  await expect(freePage).toHaveTitle(/Corvane/);
  await expect(signInPage(freePage)).toBeVisible();
});

test('the click that follows the closing of a stranger’s window presses nothing on the page below', async ({
  freePage,
}) => {
  await freePage.addInitScript(() => Object.assign(document, { hasFocus: () => false }));
  await freePage.goto('/login');
  const register = freePage.getByRole('tab', { name: 'Daftar' });
  await expect(register).toBeVisible();
  const pressed = await register.evaluate((tab) => {
    const { x, y } = tab.getBoundingClientRect();
    window.dispatchEvent(new Event('focus'));
    return document.elementFromPoint(x + 9, y + 9)?.tagName;
  });
  // The root element is hit instead of the tab, although the point lies inside the tab's box.
  expect(pressed).toBe('HTML');
  // Playwright waits until the tab can receive the click, so the block has to end by itself.
  await register.click();
  await expect(register).toHaveAttribute('aria-selected', 'true');
});
