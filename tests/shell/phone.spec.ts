/*
 * Tests how the application behaves inside the phone application: the Back button, links that
 * another application opens, and the pull that refetches data. The init script puts a bridge into
 * each document before the page's own scripts run. The handlers that the page registers there are
 * kept on `window`, where the tests call them through `page.evaluate`. Results are read from the
 * address, the visible page and the log of the service.
 */
import { expect, holdBack, NOWHERE, nowhere, signIn, test } from '#tests/fixtures';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test.beforeEach(async ({ page }) => {
  // The bridge of the phone application, as far as these tests need it.
  await page.addInitScript(() => {
    const app = {
      onBackButton: (press: () => void) => Object.assign(window, { pressBack: press }),
      onLinkOpened: (open: (link: { url: string }) => void) => Object.assign(window, { openLink: open }),
      // Nothing closes here: leaving just sets a mark on `window`, which `hasLeft` looks for.
      exit: () => Object.assign(window, { hasLeft: true }),
    };
    Object.assign(window, { nativeBridge: { isNativePlatform: () => true, app } });
  });
});

test('the Back button of the phone closes what is open, then leads to the Dashboard, then leaves', async ({ page }) => {
  const pressBack = () => page.evaluate(() => Reflect.get(window, 'pressBack')());
  const hasLeft = () => page.evaluate(() => Reflect.has(window, 'hasLeft'));

  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  const news = page.getByRole('banner').getByRole('link', { name: 'News' });
  await page.getByRole('button', { name: 'Menu' }).tap();
  await expect(news).toBeVisible();
  await pressBack();
  await expect(news).toBeHidden();
  await expect(page).toHaveURL(NOWHERE);

  await pressBack();
  await expect(page).toHaveURL('/?tab=Dashboard');
  // This press has changed the address, so the mark must still be missing; the next press, on the
  // Dashboard, has to set it.
  expect(await hasLeft()).toBe(false);
  await pressBack();
  expect(await hasLeft()).toBe(true);
});

test('a link from another application does nothing to a signed-in user', async ({ page, service }) => {
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await expect(nowhere(page)).toBeVisible();
  for (const what of ['code=theirs', 'partial=theirs', 'oidc_error=theirs']) {
    await page.evaluate((url) => Reflect.get(window, 'openLink')({ url }), `corvane://login?${what}`);
    // `toHaveURL` passes at once while the address is still the old one, so a late navigation
    // needs this time to show itself.
    await page.waitForTimeout(300);
    await expect(page).toHaveURL(NOWHERE);
  }
  // The address would not betray a request in the background that tries to use the foreign code.
  expect((await service.log()).filter(({ path }) => path.includes('oauth'))).toEqual([]);
});

test('a pull at the top of a page refetches its data, but a short pull or one in a dialog does not', async ({
  page,
  service,
}) => {
  /** Opens a page and waits for the answers that a pull refetches. */
  const open = async (address: string) => {
    // Starts to listen before the navigation, as the answer could otherwise arrive unnoticed.
    const profile = page.waitForResponse(/api\/v1\/profile$/);
    await page.goto(address);
    await profile;
    await page.waitForLoadState('networkidle');
  };
  await signIn(page, 'trader');
  await open(NOWHERE);
  await expect(nowhere(page)).toBeVisible();
  const hand = await page.context().newCDPSession(page);
  // A `touchEnd` carries no points, because no finger is left on the screen.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    hand.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] });
  // Moves in two steps: `pull(130)` starts at 200, passes 265 and ends at 330.
  const pull = async (px: number) => {
    await touch('touchStart', 200);
    await touch('touchMove', 200 + px / 2);
    await touch('touchMove', 200 + px);
    await touch('touchEnd');
  };
  const profiles = async () => (await service.log()).filter(({ path }) => path === '/profile').length;
  const indicator = page.locator('.tarik-segarkan');
  const before = await profiles();

  // 120 pixels are too few and the 130 below are enough, so the limit lies between them.
  await pull(120);
  await expect(indicator).not.toHaveClass(/memuat/);
  expect(await profiles()).toBe(before);
  // Without the delay the answer could remove the class before the test has seen it.
  const letAnswerCome = await holdBack(page, /api\/v1\/profile$/);
  await pull(130);
  await expect(indicator).toHaveClass(/memuat/);
  letAnswerCome();
  await expect(indicator).not.toHaveClass(/memuat/);
  expect(await profiles()).toBe(before + 1);

  await open('/?tab=Trade');
  await page.getByRole('button', { name: 'Menu' }).tap();
  await expect(page.getByRole('dialog')).toBeVisible();
  // Counted anew, since `open` itself has made the page ask for the profile.
  const shown = await profiles();
  await page.getByRole('dialog').evaluate((dialog) => {
    const finger = (y: number) => new Touch({ identifier: 1, target: dialog, clientX: 9, clientY: y });
    const send = (type: string, y: number) =>
      dialog.dispatchEvent(new TouchEvent(type, { touches: [finger(y)], bubbles: true, cancelable: true }));
    // 300 pixels are far more than the pull that refetched above, so here the dialog makes the
    // difference.
    send('touchstart', 0);
    send('touchmove', 300);
    send('touchend', 300);
  });
  await expect(indicator).toHaveCSS('opacity', '0');
  expect(await profiles()).toBe(shown);
});
