import { expect, signIn, test } from './fixtures';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test('the Back button of the phone closes what is open, leads to the Dashboard, then leaves', async ({ page }) => {
  // What the phone application gives to its pages, as far as this button needs it.
  await page.addInitScript(() => {
    const app = {
      onBackButton: (press: () => void) => Object.assign(window, { pressBack: press }),
      onLinkOpened: () => {},
      exit: () => Object.assign(window, { hasLeft: true }),
    };
    Object.assign(window, { nativeBridge: { isNativePlatform: () => true, app } });
  });
  const pressBack = () => page.evaluate(() => Reflect.get(window, 'pressBack')());
  const hasLeft = () => page.evaluate(() => Reflect.has(window, 'hasLeft'));

  await signIn(page, 'trader');
  await page.goto('/?tab=Alerts');
  const news = page.getByRole('banner').getByRole('link', { name: 'News' });
  await page.getByRole('button', { name: 'Menu' }).tap();
  await expect(news).toBeVisible();
  await pressBack();
  await expect(news).toBeHidden();
  await expect(page).toHaveURL('/?tab=Alerts');

  await pressBack();
  await expect(page).toHaveURL('/?tab=Dashboard');
  expect(await hasLeft()).toBe(false);
  await pressBack();
  expect(await hasLeft()).toBe(true);
});

test('a link of another application moves nobody who is signed in', async ({ page, service }) => {
  await page.addInitScript(() => {
    const app = {
      onBackButton: () => {},
      onLinkOpened: (open: (link: { url: string }) => void) => Object.assign(window, { openLink: open }),
    };
    Object.assign(window, { nativeBridge: { isNativePlatform: () => true, app } });
  });
  await signIn(page, 'trader');
  await page.goto('/?tab=Alerts');
  await expect(page.getByRole('heading', { name: 'Alerts' })).toBeVisible();
  for (const what of ['code=theirs', 'partial=theirs', 'oidc_error=theirs']) {
    await page.evaluate((url) => Reflect.get(window, 'openLink')({ url }), `corvane://login?${what}`);
    await page.waitForTimeout(300);
    await expect(page).toHaveURL('/?tab=Alerts');
  }
  expect((await service.log()).filter(({ path }) => path.includes('oauth'))).toEqual([]);
});
