import { test as base, expect, type Page } from '@playwright/test';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import type { Tab } from '#blocks/screens/TabScreenProps';
import type { Language } from '#i18n/catalogue';
import type { UnixMs } from '#records/units';
import type { ControlCommand, LoggedRequest } from '#service/controlCommands';
import { startService } from '#service/main';
import { staticPage } from '#service/staticPage';

export { expect };

/** The local service as a test uses it. */
export interface Service {
  readonly origin: string;
  control(command: ControlCommand): Promise<void>;
  /** The requests since the test began, oldest first. */
  log(): Promise<readonly LoggedRequest[]>;
  /** Where the last e-mail to somebody leads, within the client. */
  mailedLink(to: string): string;
  /** The last message that was pushed to somebody's browser, as it is sent. */
  pushedTo(email: string): string;
  /** What the clocks of service and pages show, unless the test has moved them. */
  now(): UnixMs;
}

/**
 * Every test begins at this moment, in the afternoon of a working day, and so with the same prices and the same past.
 */
const BEGIN: UnixMs = Date.UTC(2026, 4, 14, 7, 37, 25);

interface WorkerFixtures {
  /**
   * The build that the tests of a file look at: the one for users, or the one with the pages under `/workbench`. A
   * file chooses at its top: `test.use({ build: 'workbench' })`.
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
    async control(command) {
      if (command.do === 'reset') ahead = (command.at ?? Date.now()) - Date.now();
      await answerOf(
        await fetch(`${origin}/control`, {
          method: 'POST',
          headers: { 'Content-Type': 'application/json' },
          body: JSON.stringify(command),
        }),
      );
    },
    log: async () => (await answerOf(await fetch(`${origin}/control/log`))).json(),
  };
}

/**
 * Every worker has a service of its own, which is as new for each test. Pages open on it by their path alone
 * (`page.goto('/login')`). A test fails when its page throws, asks another host for anything, or breaks its own policy.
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
    // The browser says it when a page does what its own policy forbids: a style or script that is written into it.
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
    // An answer that a test was about to change is no fault once the test is over.
    await Promise.all(context.pages().map((page) => page.unrouteAll({ behavior: 'ignoreErrors' })));
    expect(faults).toEqual([]);
  },
});

/** A dialog that has just closed steps back in the history, and that step calls off a navigation that begins with it. */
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

/**
 * For `page.addInitScript`: the clock of the pages that are opened from now on runs ahead. Timers go on as they are.
 */
export function runAhead(ms: number): void {
  const { now } = Date;
  Date.now = () => now() + ms;
  window.Date = new Proxy(Date, {
    construct: (target, args, made) => Reflect.construct(target, args.length > 0 ? args : [Date.now()], made),
    apply: () => new Date().toString(),
  });
}

const PASSWORD = 'corvane-demo';

/** The ready-made users who sign in with a password alone. */
export type Who = 'trader' | 'new' | 'fresh' | 'admin';

/** An address with the frame alone, for what stands around every screen. */
export const NOWHERE = '/?tab=Nowhere';
export const nowhere = (page: Page) => page.getByRole('main', { name: 'Nowhere' });

/** The place of a tab's screen, whatever is in it. */
export const screenOf = (page: Page, tab: Tab) => page.getByRole('main', { name: tab, exact: true });

/** A style of the test's own: the page takes none that is written into it. */
export const addStyle = (page: Page, rule: string) =>
  page.evaluate((text) => {
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(text);
    document.adoptedStyleSheets.push(sheet);
  }, rule);

/** Until the next press is none of the double click that the last one may have begun, on a slow machine too. */
export const restHand = (page: Page) => page.waitForTimeout(2 * DOUBLE_CLICK_MS);

/** Holds back what the page asks for at an address, or only one way of asking, until the answered function is called. */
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
  /** As the user has set it in their preferences and last saw it on this device. */
  readonly language?: Language;
}

/** Signs a ready-made user in without the sign-in page; the next `page.goto` opens the application as theirs. */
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
      // The session begins after all sign-outs.
      localStorage.removeItem('cv.signOuts');
      sessionStorage.setItem('cv.auth', session);
      if (lang) localStorage.setItem('app:lang', lang);
    },
    [JSON.stringify({ state: { accessToken, user }, version: 0 }), language] as const,
  );
}

/** Calls the service as the one who is signed in on the page. */
export async function callAs(page: Page, key: string, data?: object) {
  const [method, path] = key.split(' ');
  const session = await page.evaluate(() => sessionStorage.getItem('cv.auth') ?? '');
  const headers = { Authorization: `Bearer ${JSON.parse(session).state.accessToken}` };
  const answer = await page.request.fetch(`/api/v1${path}`, { method, headers, data });
  expect(answer.status(), await answer.text()).toBeLessThan(300);
  return answer.json().catch(() => null);
}
