/*
 * Builds the client and the service into `build/start`, serves them from this process, and
 * photographs the trade screen once per device. Each round signs in within a browser context of
 * its own, so no cookies or storage pass from the wide window to the phone. The contexts take the
 * server's origin as base, so it has to run until the loop ends.
 */
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { chromium } from '@playwright/test';
import { buildWhatChanged } from './buildWhatChanged.mjs';
import { findChromium } from './findChromium.mjs';

// Takes the pictures of the README: the trade screen of the built client, in a wide window and on a phone.

const WIDE = { viewport: { width: 1440, height: 900 } };
const PHONE = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, hasTouch: true, isMobile: true };

const folder = resolve('build/start');
await buildWhatChanged(folder);
/**
 * Imported only here, as the path depends on `folder` and the build has to come first.
 */
const { serve, staticPage } = await import(pathToFileURL(`${folder}/service/serve.js`).href);
const { origin, stop } = await serve({ page: staticPage(`${folder}/client`), print: () => {} });
const browser = await chromium.launch({ executablePath: findChromium() });

for (const [name, device] of Object.entries({ trade: WIDE, phone: PHONE })) {
  const context = await browser.newContext({ ...device, baseURL: origin, locale: 'en-GB', colorScheme: 'dark' });
  const page = await context.newPage();
  const user = { username: 'trader@corvane.test', password: 'corvane-demo' };
  // This token only stores language and theme before the page opens; the form below signs in the
  // page.
  const { access_token: token } = await (await page.request.post('/api/v1/auth/jwt/login', { form: user })).json();
  await page.request.patch('/api/v1/profile/preferences', {
    headers: { Authorization: `Bearer ${token}` },
    data: { language: 'en', theme: 'dark' },
  });

  await page.goto('/login');
  await page.getByRole('textbox', { name: 'Email' }).fill(user.username);
  await page.locator('input[type="password"]').fill(user.password);
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Dismiss' }).first().click();
  await page.goto('/?tab=Trade&pair=SOLUSDT');
  // `first()` is needed because a locator that matches several elements would make `waitFor`
  // throw.
  await page.locator('.chart-card canvas, .order-panel').first().waitFor();
  // Wait for candles, positions and the fonts of the chart.
  await page.waitForTimeout(5000);
  await page.screenshot({ path: `docs/pictures/${name}.jpg`, quality: 85 });
  await context.close();
}

await browser.close();
await stop();
