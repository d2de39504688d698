/*
 * Runs the pages in a touch window of phone size, with a bridge object like that of a native
 * application. The bridge keeps the callbacks that the page registers on `window`, where the tests
 * call them to press Back or to open a link.
 */
import { expect, screenOf, signIn, test } from './fixtures';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

// An init script runs before the scripts of the page at each load, so the bridge is there when
// they look for it.
test.beforeEach(async ({ page }) => {
  // What the phone application gives to its pages, as far as these tests need it.
  await page.addInitScript(() => {
    const app = {
      onBackButton: (press: () => void) => Object.assign(window, { pressBack: press }),
      onLinkOpened: (open: (link: { url: string }) => void) => Object.assign(window, { openLink: open }),
      exit: () => Object.assign(window, { hasLeft: true }),
    };
    Object.assign(window, { nativeBridge: { isNativePlatform: () => true, app } });
  });
});

test('the Back button of the phone closes what is open, leads to the Dashboard, then leaves', async ({ page }) => {
  // Throws if the page has registered no handler.
  const pressBack = () => page.evaluate(() => Reflect.get(window, 'pressBack')());
  const hasLeft = () => page.evaluate(() => Reflect.has(window, 'hasLeft'));

  await signIn(page, 'trader');
  await page.goto('/?tab=Alerts');
  const news = page.getByRole('banner').getByRole('link', { name: 'News' });
  await page.getByRole('button', { name: 'Menu' }).tap();
  await expect(news).toBeVisible();
  await pressBack();
  await expect(news).toBeHidden();
  // The same address shows that the menu used up this press.
  await expect(page).toHaveURL('/?tab=Alerts');

  await pressBack();
  await expect(page).toHaveURL('/?tab=Dashboard');
  expect(await hasLeft()).toBe(false);
  await pressBack();
  expect(await hasLeft()).toBe(true);
});

test('a link of another application moves nobody who is signed in', async ({ page, service }) => {
  await signIn(page, 'trader');
  await page.goto('/?tab=Alerts');
  await expect(screenOf(page, 'Alerts')).toBeVisible();
  for (const what of ['code=theirs', 'partial=theirs', 'oidc_error=theirs']) {
    await page.evaluate((url) => Reflect.get(window, 'openLink')({ url }), `corvane://login?${what}`);
    // Something that must not happen cannot be awaited, so a wrong move gets 300 ms to show
    // itself.
    await page.waitForTimeout(300);
    await expect(page).toHaveURL('/?tab=Alerts');
  }
  expect((await service.log()).filter(({ path }) => path.includes('oauth'))).toEqual([]);
});
