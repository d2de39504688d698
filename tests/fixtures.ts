import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import type { Tab } from '#blocks/screens/TabScreenProps';
import type { Language } from '#records/profile';
import type { UnixMs } from '#records/units';
import type { ControlCommand, LoggedRequest } from '#service/controlCommands';
import { startService } from '#service/main';
import { staticPage } from '#service/staticPage';
import { BEGIN, runAhead } from './testClock';

export { expect };

/** The local service, as tests use it. */
export interface Service {
  readonly origin: string;
  control(...commands: readonly ControlCommand[]): Promise<void>;
  /** Requests since the test began, oldest first. */
  log(): Promise<readonly LoggedRequest[]>;
  /** Path of the link in the last e-mail to this address. */
  mailedLink(to: string): string;
  /** Last message that was pushed to this user's browser, as it was sent. */
  pushedTo(email: string): string;
  /** Time on the clocks of service and pages, unless the test has moved them. */
  now(): UnixMs;
}

interface WorkerFixtures {
  /**
   * Build that the tests of a file look at: the one for users, or the one with the pages under `/workbench`. A file
   * chooses at its top: `test.use({ build: 'workbench' })`.
   */
  readonly build: 'client' | 'workbench';
  readonly ownService: Service;
}

async function answerOf(response: Response): Promise<Response> {
  if (!response.ok) throw new Error(`${response.url} answered ${response.status}: ${await response.text()}`);
  return response;
}

function serviceAt(origin: string, printed: readonly string[]): Service {
  let ahead = 0;
  return {
    origin,
    mailedLink: (to) =>
      printed
        .findLast((line) => line.includes(`E-mail to ${to}:`))
        ?.match(/http\S+/)?.[0]
        .replace(origin, '') ?? `no e-mail to ${to}`,
    pushedTo: (email) => printed.findLast((line) => line.includes(`Push to ${email}:`))?.replace(/^[^{]*/, '') ?? '',
    now: () => Date.now() + ahead,
    async control(...commands) {
      for (const command of commands) {
        if (command.do === 'reset') ahead = (command.at ?? Date.now()) - Date.now();
      }
      await answerOf(
        await fetch(`${origin}/control`, {
          method: 'POST',
          headers: { 'Content-Type': 'application/json' },
          body: JSON.stringify(commands),
        }),
      );
    },
    log: async () => (await answerOf(await fetch(`${origin}/control/log`))).json(),
  };
}

/**
 * Each worker has a service of its own, which is reset for every test. Pages open on it by path
 * (`page.goto('/login')`). A test fails when its page throws, requests another host or violates its own content
 * security policy.
 */
export const test = base.extend<{ readonly service: Service }, WorkerFixtures>({
  build: ['client', { scope: 'worker', option: true }],

  ownService: [
    async ({ build }, use) => {
      const printed: string[] = [];
      const { origin, prepare, stop } = await startService({
        print: (line) => printed.push(line),
        page: staticPage(`${process.env.BUILD_FOLDER}/${build}`),
        control: true,
      });
      const own = serviceAt(origin, printed);
      await own.control({ do: 'reset', at: BEGIN });
      await prepare();
      await use(own);
      await stop();
    },
    { scope: 'worker', timeout: 60_000 },
  ],

  service: async ({ ownService }, use) => {
    await ownService.control({ do: 'reset', at: BEGIN });
    await use(ownService);
  },

  baseURL: async ({ service }, use) => use(service.origin),

  context: async ({ context, service }, use) => {
    const faults: string[] = [];
    context.on('weberror', (fault) => faults.push(fault.error().stack ?? fault.error().message));
    // Browsers report violations of the policy, such as an inline style or script, on the console.
    context.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) faults.push(message.text());
    });
    context.on('request', (request) => {
      const { origin, protocol } = new URL(request.url());
      if (protocol.startsWith('http') && origin !== service.origin) faults.push(`asked ${request.url()}`);
    });
    context.on('page', repeatCalledOff);
    await context.addInitScript(runAhead, service.now() - Date.now());
    const { clock } = context;
    const install = clock.install.bind(clock);
    clock.install = (options) => install({ time: service.now(), ...options });
    await use(context);
    // A request that a test would still have answered is no fault once the test is over.
    await Promise.all(context.pages().map((page) => page.unrouteAll({ behavior: 'ignoreErrors' })));
    expect(faults).toEqual([]);
  },
});

/**
 * Repeats aborted navigations: a dialog that has just closed goes back in the history, which aborts a navigation that
 * starts at that moment.
 */
function repeatCalledOff(page: Page): void {
  async function repeat<Answer>(navigate: () => Promise<Answer>): Promise<Answer> {
    for (let repeats = 0; ; repeats++) {
      try {
        return await navigate();
      } catch (error) {
        if (repeats === 2 || !String(error).includes('net::ERR_ABORTED')) throw error;
      }
    }
  }
  const [goto, reload] = [page.goto.bind(page), page.reload.bind(page)];
  page.goto = (address, options) => repeat(() => goto(address, options));
  page.reload = (options) => repeat(() => reload(options));
}

const PASSWORD = 'corvane-demo';

/** Ready-made users who sign in with a password alone. */
export type Who = 'trader' | 'new' | 'fresh' | 'admin';

/** Address that shows the frame without a screen, for tests of what surrounds every screen. */
export const NOWHERE = '/?tab=Nowhere';
export const nowhere = (page: Page) => page.getByRole('main', { name: 'Nowhere' });

/** Main area of a tab, whatever it shows. */
export const screenOf = (page: Page, tab: Tab) => page.getByRole('main', { name: tab, exact: true });

/** Adds a style for a test. It is an adopted sheet because the page's policy forbids inline styles. */
export const addStyle = (page: Page, rule: string) =>
  page.evaluate((text) => {
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(text);
    document.adoptedStyleSheets.push(sheet);
  }, rule);

/** Whether a part is in view from top to bottom, with nothing above it. */
export const isUncovered = (part: Locator) =>
  part.evaluate((element) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    return [0.1, 0.5, 0.9].every((share) =>
      element.contains(document.elementFromPoint(left + width / 2, top + height * share)),
    );
  });

/** Waits until the next press can't be part of a double click, also on a slow machine. */
export const restHand = (page: Page) => page.waitForTimeout(2 * DOUBLE_CLICK_MS);

/**
 * Presses a control, and the same place again once `result` has appeared. The events' own time makes it a double click,
 * also on a slow machine.
 */
export async function pressTwice(page: Page, control: Locator, result: Locator): Promise<void> {
  await control.hover();
  const { x = 0, y = 0, width = 0, height = 0 } = (await control.boundingBox()) ?? {};
  const place = { x: x + width / 2, y: y + height / 2, button: 'left' } as const;
  const hand = await page.context().newCDPSession(page);
  const now = Date.now() / 1000;
  for (const clickCount of [1, 2]) {
    const press = { ...place, clickCount, timestamp: now + clickCount / 10 };
    await hand.send('Input.dispatchMouseEvent', { type: 'mousePressed', ...press });
    await hand.send('Input.dispatchMouseEvent', { type: 'mouseReleased', ...press });
    await expect(result).toBeInViewport();
  }
}

/**
 * Waits until the page of an English user reacts to presses. After a notice has moved it, it ignores them for a moment:
 * Playwright's `click` waits for that by itself, `page.mouse` does not.
 */
export async function hearsPresses(page: Page): Promise<void> {
  await expect(page.getByRole('region', { name: 'Notices' })).toContainText('The money here is not real');
  await page.waitForFunction(
    () => getComputedStyle(document.querySelector('main') ?? document.body).pointerEvents !== 'none',
  );
}

/** Holds back requests to an address, or only those of one method, until the returned function is called. */
export async function holdBack(page: Page, address: RegExp, method?: string): Promise<() => void> {
  let letGo = () => {};
  const isLetGo = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  await page.route(address, async (route) => {
    if (!method || route.request().method() === method) await isLetGo;
    await route.continue();
  });
  return letGo;
}

interface SignInOptions {
  /** Set in the user's preferences and remembered on this device. */
  readonly language?: Language;
}

/** Signs a ready-made user in without the sign-in page. The next `page.goto` opens the application as this user. */
export async function signIn(page: Page, who: Who, { language }: SignInOptions = {}): Promise<void> {
  const answer = await page.request.post('/api/v1/auth/jwt/login', {
    form: { username: `${who}@corvane.test`, password: PASSWORD },
  });
  const { access_token: accessToken } = await answer.json();
  const headers = { Authorization: `Bearer ${accessToken}` };
  const user = await (await page.request.get('/api/v1/auth/users/me', { headers })).json();
  await page.request.post('/api/v1/auth/cookie/set', { headers });
  if (language) await page.request.patch('/api/v1/profile/preferences', { headers, data: { language } });

  // Session storage belongs to the tab, so it is written from a page of the same origin.
  await page.goto('/control/log');
  await page.evaluate(
    ([session, lang]) => {
      // Sign-outs of earlier sessions would end this one.
      localStorage.removeItem('cv.signOuts');
      sessionStorage.setItem('cv.auth', session);
      if (lang) localStorage.setItem('app:lang', lang);
    },
    [JSON.stringify({ state: { accessToken, user }, version: 0 }), language] as const,
  );
}

/** Calls the service as the user who is signed in on the page. */
export async function callAs(page: Page, key: string, data?: object) {
  const [method, path] = key.split(' ');
  const session = await page.evaluate(() => sessionStorage.getItem('cv.auth') ?? '');
  const headers = { Authorization: `Bearer ${JSON.parse(session).state.accessToken}` };
  const answer = await page.request.fetch(`/api/v1${path}`, { method, headers, data });
  expect(answer.status(), await answer.text()).toBeLessThan(300);
  return answer.json().catch(() => null);
}
