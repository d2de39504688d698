import { expect, test } from '#tests/fixtures';
import { dashboard, enter, signInPage } from '#tests/signingIn';

const SITE_KEY = 'the-site-key';

/** Replaces the script that checks for robots. Its tokens name the site key and the action they were requested for. */
const STAND_IN = `window.grecaptcha = {
  ready: (listener) => listener(),
  execute: async (siteKey, { action }) => siteKey + ' ' + action,
};`;

for (const { what, script, token } of [
  { what: 'works', script: { contentType: 'text/javascript', body: STAND_IN }, token: `${SITE_KEY} login` },
  { what: 'is not to be had', script: { status: 503 }, token: undefined },
]) {
  test(`users can sign in when the check for robots ${what}`, async ({ browser, service }) => {
    await service.control({
      do: 'answer',
      method: 'GET',
      path: '/system/info',
      times: 9,
      status: 200,
      body: { realtime_sync_enabled: true, recaptcha_site_key: SITE_KEY },
    });
    // A context of its own: pages of the usual one fail the test when they request another host.
    const context = await browser.newContext({ baseURL: service.origin });
    const page = await context.newPage();
    const foreign: string[] = [];
    await context.route(
      (url) => url.origin !== service.origin,
      (route) => {
        foreign.push(route.request().url());
        return route.fulfill(script);
      },
    );
    await page.goto('/login');
    await expect(signInPage(page)).toBeVisible();
    expect(foreign).toEqual([]);
    const sent = page.waitForRequest('**/auth/jwt/login');
    await enter(page, 'trader@corvane.test');
    expect((await sent).headers()['x-recaptcha-token']).toBe(token);
    await expect(dashboard(page)).toBeVisible();
    expect(foreign).toEqual([`https://www.google.com/recaptcha/api.js?render=${SITE_KEY}`]);
    await context.close();
  });
}
