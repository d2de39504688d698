/*
 * The frame around the screens is tested here: addresses and history, phone navigation, language,
 * theme, loading failures and accessibility. Failures are staged either in the browser, where
 * page.route spoils a request until page.unroute lets it through again, or in the service through
 * service.control. Init scripts and routes have to be in place before the navigation they are
 * meant to affect. Some tests are made in a loop over cases, so their titles carry the case.
 */
import type { Page } from '@playwright/test';
import { faultsInBothThemes } from '#tests/accessibilityFaults';
import { expect, NOWHERE, nowhere, restHand, screenOf, signIn, test } from '#tests/fixtures';
import { enter, signInPage } from '#tests/signingIn';
import { tooSmallForFingers } from '#tests/tooSmallForFingers';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
/**
 * The search is limited to the banner, so a link of the same name inside a screen is not matched.
 */
const tabLink = (page: Page, name: string) => page.getByRole('banner').getByRole('link', { name, exact: true });

test('tabs have addresses, Back returns to them, and a new tab keeps nothing of the old address', async ({ page }) => {
  await signIn(page, 'trader');
  await page.goto('/?tab=Trade&pair=BTCUSDT&exch=bybit');
  await expect(screenOf(page, 'Trade')).toBeVisible();
  await tabLink(page, 'API Keys').click();
  // The second click on the open tab must not add a history entry. If it did, the single goBack
  // below would still show API Keys.
  await tabLink(page, 'API Keys').click();
  await expect(screenOf(page, 'API Keys')).toBeVisible();
  // pair and exch belonged to the Trade address and must be gone here, but goBack has to restore
  // them.
  await expect(page).toHaveURL('/?tab=API+Keys');
  await expect(tabLink(page, 'API Keys')).toHaveAttribute('aria-current', 'page');

  await page.goBack();
  await expect(screenOf(page, 'Trade')).toBeVisible();
  await expect(page).toHaveURL('/?tab=Trade&pair=BTCUSDT&exch=bybit');
  await expect(page).toHaveTitle('Trade · Corvane');
});

test('unknown addresses say so or lead to the dashboard', async ({ page, service }) => {
  await signIn(page, 'trader');
  await page.goto('/settings');
  await expect(screenOf(page, 'Settings')).toBeVisible();
  await page.goto('/?tab=Foo');
  await expect(page.getByText('Halaman Foo ga ada.')).toBeVisible();
  // Text from a stranger's link must not look like ours.
  await page.goto('/?tab=Your account is frozen');
  // A single word like Foo is repeated in the notice, while this sentence is left out of it.
  await expect(page.getByText('Halaman ga ada.')).toBeVisible();
  // A path that starts with two slashes reads as a host name when it is resolved as an address,
  // here no.such. The origin is written out because goto would otherwise leave for that host
  // itself.
  await page.goto(`${service.origin}//no.such/page`);
  await expect(screenOf(page, 'Dashboard')).toBeVisible();
  await page.goto('/no/such/page');
  await expect(screenOf(page, 'Dashboard')).toBeVisible();
  await expect(page).toHaveURL('/');
});

test('the first Tab on a screen offers a way past the navigation', async ({ page }) => {
  await signIn(page, 'trader');
  for (const address of ['/?tab=Alerts', '/settings']) {
    await page.goto(address);
    // Without this wait, Tab could be pressed before the screen is there.
    await expect(page.locator('main h1')).toBeVisible();
    await page.keyboard.press('Tab');
    await expect(page.getByRole('link', { name: 'Ke isi halaman' })).toBeFocused();
    // Following the link must move the focus and not just scroll: the next Tab has to land on
    // something inside main.
    await page.keyboard.press('Enter');
    await page.keyboard.press('Tab');
    await expect(page.locator('main :focus')).toBeVisible();
  }
});

test.describe('on a phone', () => {
  // Playwright refuses tap() unless the context has touch.
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

  test('screens have large enough touch targets on a phone that lies on its side, too', async ({ page }) => {
    // On its side the phone is 844 px wide, so a style rule that recognises phones by a narrow
    // width would miss it.
    await page.setViewportSize({ width: 844, height: 390 });
    await signIn(page, 'trader', { language: 'en' });
    // Each address comes with a text from its content. Measuring before that text is shown could
    // pass on a screen that is still empty.
    for (const [address, shown] of [
      ['/?tab=Dashboard', 'All systems operational'],
      ['/?tab=Markets', 'HYPE'],
      ['/?tab=Alerts', 'Fired alerts'],
      ['/settings?panel=notif', 'Order filled'],
    ] as const) {
      await page.goto(address);
      await expect(page.getByText(shown).first()).toBeVisible();
      // The address is the message of the check, so a failure names the screen.
      expect(await tooSmallForFingers(page, 'main'), address).toEqual([]);
    }
  });

  test('the bottom bar has the main tabs, the menu has the others and the account', async ({ page }) => {
    await signIn(page, 'trader');
    await page.goto(NOWHERE);
    const bar = page.getByRole('navigation', { name: 'Primary' });
    await bar.getByRole('button', { name: 'Bots' }).tap();
    await expect(screenOf(page, 'Bots')).toBeVisible();
    await expect(bar.locator('[aria-current=page]')).toHaveText('Bots');

    const menu = page.getByRole('button', { name: 'Menu' });
    await expect(menu, 'tells of the notices whose bell is inside it').toHaveAccessibleName(/\d$/);
    await menu.tap();
    await expect(tabLink(page, 'Alerts')).toBeVisible();
    await expect(tabLink(page, 'Markets')).toBeHidden();
    // The open menu counts as a step in the history: Back closes it and leaves the Bots screen in
    // place.
    await page.goBack();
    await expect(tabLink(page, 'Alerts')).toBeHidden();
    await expect(screenOf(page, 'Bots')).toBeVisible();

    // A quicker tap would be part of a double tap, which opens the menu once.
    await restHand(page);
    await menu.tap();
    await expect(tabLink(page, 'Alerts')).toBeVisible();
    // press() puts the focus on the menu button first, so Tab moves on from there into the menu.
    await menu.press('Tab');
    await expect(tabLink(page, 'News')).toBeFocused();
    // Being inert keeps focus and taps away from the screen while the menu is open.
    await expect(page.locator('main')).toHaveAttribute('inert');
    await tabLink(page, 'Alerts').tap();
    await expect(screenOf(page, 'Alerts')).toBeVisible();
    await expect(tabLink(page, 'Alerts')).toBeHidden();
    // One step back leads from Alerts to Bots, so the menu must not leave an entry of its own
    // between them.
    await page.goBack();
    await expect(screenOf(page, 'Bots')).toBeVisible();

    await restHand(page);
    await menu.tap();
    await page.getByRole('button', { name: 'Keluar' }).tap();
    await expect(signInPage(page)).toBeVisible();
  });
});

test('the application uses the language of the preferences, and the next time from the first screen on', async ({
  page,
  service,
}) => {
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await expect(page.getByRole('button', { name: 'Akun' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'id');

  const preferences = { language: 'en', timezone: 'Asia/Jakarta', theme: 'system' };
  await service.control({
    do: 'answer',
    method: 'GET',
    path: '/profile/preferences',
    status: 200,
    body: preferences,
    times: 2,
  });
  await page.reload();
  await expect(page.getByRole('button', { name: 'Account' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'en');

  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByRole('menuitem', { name: 'Sign out' }).click();
  await expect(heading(page, 'Sign in to Corvane')).toBeVisible();
  // The reload drops what the page held in memory. With nobody signed in, English must now come
  // from something the browser kept.
  await page.reload();
  await expect(heading(page, 'Sign in to Corvane')).toBeVisible();
});

test('a page whose English texts failed to load offers a reload', async ({ page }) => {
  // The notice for this failure is in Indonesian, since the English texts are the ones that did
  // not arrive.
  await page.route('**/assets/en-*.js', (route) => route.abort());
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(NOWHERE);
  await expect(page.getByText('(English) tidak bisa dimuat')).toBeVisible();
  // The route has to go before the click, or the reloaded page would fail in the same way.
  await page.unroute('**/assets/en-*.js');
  await page.getByRole('button', { name: 'Muat ulang halaman' }).click();
  await expect(page.getByRole('button', { name: 'Account' })).toBeVisible();
});

// A stored light or dark beats the system. With nothing stored, or an unknown value like purple,
// the system decides.
for (const { stored, system, shown } of [
  { stored: 'dark', system: 'light', shown: 'dark' },
  { stored: 'light', system: 'dark', shown: 'light' },
  { stored: null, system: 'dark', shown: 'dark' },
  { stored: 'purple', system: 'light', shown: 'light' },
] as const) {
  test(`the first paint already has the final theme: ${stored} stored, ${system} system`, async ({ page }) => {
    await page.emulateMedia({ colorScheme: system });
    await page.addInitScript((mode) => {
      // setItem would turn null into the text "null", which is a different case from nothing
      // stored.
      if (mode) localStorage.setItem('cv.theme', mode);
      const themes: (string | null)[] = [];
      // Watching the document with its subtree works even before the html element exists. Each
      // callback notes the value at that moment, so a theme that is corrected later leaves its
      // trace in the list.
      new MutationObserver(() => themes.push(document.documentElement.getAttribute('data-theme'))).observe(document, {
        subtree: true,
        attributeFilter: ['data-theme'],
      });
      Object.assign(window, { themes });
    }, stored);
    await page.goto('/login');
    await expect(signInPage(page)).toBeVisible();
    // Repeats are fine: dark, dark becomes one entry. A change from light to dark fails, and so
    // does an empty list, which would mean that no theme was set.
    expect(new Set(await page.evaluate(() => Reflect.get(window, 'themes')))).toEqual(new Set([shown]));
  });
}

test('the theme chosen last wins, on the page and in the preferences, even if saving is slow', async ({
  page,
  service,
}) => {
  await page.emulateMedia({ colorScheme: 'dark' });
  await signIn(page, 'trader');
  // The first requests are finished before the toggling starts, so the delay set next is not mixed
  // up with them.
  await page.goto(NOWHERE, { waitUntil: 'networkidle' });
  // Saving takes longer than the clicks below, so later choices are made while an earlier save is
  // under way.
  await service.control({ do: 'answer', method: 'PATCH', path: '/profile/preferences', delayMs: 1000 });
  for (const theme of ['light', 'dark', 'light', 'dark']) {
    await page.getByRole('button', { name: 'Toggle theme' }).click();
    await expect(page.locator('html')).toHaveAttribute('data-theme', theme);
  }

  const saves = async () => (await service.log()).filter(({ method }) => method === 'PATCH');
  // How many saves are sent is left open. What counts is that the last one carries the last
  // choice, and polling gives it time to arrive.
  await expect.poll(async () => (await saves()).at(-1)).toMatchObject({ body: { theme: 'dark' }, status: 200 });
  const { length } = await saves();
  await page.reload({ waitUntil: 'networkidle' });
  await expect(page.locator('html')).toHaveAttribute('data-theme', 'dark');
  // Loading the page must not save the theme back, so the number of saves stays as it was before
  // the reload.
  expect(await saves()).toHaveLength(length);
});

// German is neither of the two languages, so that browser gets the English notice.
for (const { locale, says } of [
  { locale: 'id-ID', says: 'Aplikasi tidak bisa ditampilkan' },
  { locale: 'de', says: 'This app cannot be displayed' },
]) {
  test.describe(`in ${locale}`, () => {
    test.use({ locale });

    test('a browser that is too old gets a notice instead of the application', async ({ page }) => {
      await page.addInitScript(() => {
        const { supports } = CSS;
        // CSS.supports takes either one condition or a property and a value. Joining with commas
        // lets the search cover both forms, and joining with a colon turns color and red into
        // color:red, which the one-argument form accepts.
        CSS.supports = (...test: readonly string[]) => !test.join().includes('color-mix') && supports(test.join(':'));
      });
      await page.goto('/login', { waitUntil: 'networkidle' });
      await expect(heading(page, says)).toBeVisible();
      // One child means that the notice stands alone, with no part of the application beside it.
      await expect(page.locator('#root > *')).toHaveCount(1);
    });
  });
}

for (const missing of ['css', 'js']) {
  test(`a page offers a reload when its first ${missing} file fails to load`, async ({ page }) => {
    const address = new RegExp(`/assets/.*\\.${missing}$`);
    // The request succeeds but brings a web page instead of the file. With nosniff the browser
    // refuses to use text/html as a script or stylesheet, so the file fails without a network
    // error.
    const headers = { 'Content-Type': 'text/html', 'X-Content-Type-Options': 'nosniff' };
    await page.route(address, (route) => route.fulfill({ headers, body: '<!doctype html>' }));
    await page.goto('/login');
    const reloadPage = page.getByRole('button', { name: /Muat ulang halaman|Reload page/ });
    await expect(reloadPage).toBeVisible();
    await page.unroute(address);
    await reloadPage.click();
    await expect(signInPage(page)).toBeVisible();
    await expect(reloadPage).toBeHidden();
  });
}

test('the code of a screen loads when it is first opened, and can be retried when that fails', async ({ page }) => {
  const scripts: string[] = [];
  // The listener is added before signing in, so requests made on the way to the first screen are
  // recorded too.
  page.on('request', (request) => scripts.push(request.url()));
  const loaded = (name: string) => scripts.some((url) => url.includes(name));
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await expect(nowhere(page)).toBeVisible();
  expect(loaded('MarketsPage')).toBe(false);

  await page.route(/MarketsPage/, (route) => route.abort());
  await tabLink(page, 'Markets').click();
  await expect(page.getByText('Halaman ini tidak bisa dimuat')).toBeVisible();
  // An aborted request is still reported as a request, so this shows that the code was asked for,
  // not that it arrived.
  expect(loaded('MarketsPage')).toBe(true);

  const retry = page.getByRole('button', { name: 'Coba lagi' });
  // The query is not part of pathname, so /?tab=Markets matches as well.
  const isPage = ({ pathname }: URL) => pathname === '/';
  await page.route(isPage, (route) => route.fulfill({ status: 502, body: 'Bad Gateway' }));
  // The wait starts before the click, so a quick answer cannot slip past it.
  const refused = page.waitForResponse((answer) => answer.status() === 502);
  await retry.click();
  await refused;
  await expect(retry).toBeEnabled();
  // The retry asks for the page first. Had it simply navigated, the 502 answer would have replaced
  // the notice with Bad Gateway.
  await expect(page.getByText('Halaman ini tidak bisa dimuat')).toBeVisible();

  // Both routes must go: the page has to answer again, and so does the code of the screen.
  await page.unroute(isPage);
  await page.unroute(/MarketsPage/);
  await retry.click();
  await expect(page.getByText('Halaman ini tidak bisa dimuat')).toBeHidden();
  await expect(screenOf(page, 'Markets')).toBeVisible();
});

test('a crashed screen is replaced by its error and a way out', async ({ page }) => {
  const crashes: string[] = [];
  page.on('console', (message) => message.text().startsWith('[ErrorBoundary]') && crashes.push(message.text()));
  // The module loads properly, but its component throws as soon as it is rendered. That tests a
  // crash, not a failed download.
  await page.route(/NewsScreen/, (route) =>
    route.fulfill({
      contentType: 'text/javascript',
      body: 'export default () => { throw new Error("no <b>news</b>"); }',
    }),
  );
  await signIn(page, 'trader');
  await page.goto(NOWHERE);
  await tabLink(page, 'News').click();
  // The tags must be visible as plain text. Read as markup, they would be missing from the text
  // that is compared.
  await expect(page.getByRole('alert')).toContainText('no <b>news</b>');
  expect(crashes).toHaveLength(1);
  await page.goBack();
  await expect(nowhere(page)).toBeVisible();
  // The broken module is still in memory, so coming back shows the error again. Fetching the
  // screen anew takes a reload.
  await page.goForward();
  await expect(page.getByRole('alert')).toContainText('no <b>news</b>');

  await page.unroute(/NewsScreen/);
  await page.getByRole('button', { name: 'Muat ulang halaman' }).click();
  await expect(screenOf(page, 'News')).toBeVisible();
  await expect(page.getByRole('alert')).toBeHidden();
});

test('sign-in page, frame and phone menu have no accessibility faults', async ({ page, service }) => {
  // The first attempt to sign in fails, so the check below also covers the error message.
  await service.control({ do: 'answer', method: 'POST', path: '/auth/jwt/login', cut: 'before' });
  await page.goto('/login?tab=Nowhere');
  await enter(page, 'trader@corvane.test');
  await expect(page.getByRole('alert')).toBeVisible();
  expect(await faultsInBothThemes(page)).toEqual([]);

  // What was entered is still in the form, so one more press signs in and opens the tab named in
  // the login address.
  await page.getByRole('button', { name: 'Masuk' }).click();
  await expect(nowhere(page).getByRole('heading', { level: 1 })).toBeAttached();
  expect(await faultsInBothThemes(page)).toEqual([]);
  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByRole('button', { name: 'Menu' }).click();
  expect(await faultsInBothThemes(page)).toEqual([]);
});
