/*
 * Follows push notifications from "Turn on" to a click on the delivered notification, across
 * reloads, sign-outs and a change of user. fakePush runs in the page and keeps permission and
 * subscription in localStorage, where the tests read the address of the subscription. pushAndPress
 * runs inside the real service worker and passes it the message that the service has sent. Each
 * test has to install fakePush before it opens the first page.
 */
import type { Locator, Page, Worker } from '@playwright/test';
import { expect, hearsPresses, signIn, test } from '#tests/fixtures';

const PANEL = '/?tab=Settings&panel=notif';
const ME = 'trader@corvane.test';

/** Replaces the notification permission and the push service, because test browsers have neither. */
function fakePush(): void {
  // The function is sent to the browser as source text, so it can use nothing from outside its own
  // body. localStorage lets the state survive a reload.
  const KEY = 'test.push';
  const current = () => {
    const endpoint = localStorage.getItem(KEY);
    const unsubscribe = async () => localStorage.removeItem(KEY);
    // Without a subscription this is null, as with the real getSubscription.
    return endpoint && { endpoint, unsubscribe, toJSON: () => ({ endpoint, keys: { p256dh: 'p', auth: 'a' } }) };
  };
  Object.defineProperty(Notification, 'permission', {
    get: () => localStorage.getItem('test.permission') ?? 'default',
  });
  Notification.requestPermission = async () => {
    localStorage.setItem('test.permission', 'granted');
    return 'granted';
  };
  // Changing the prototype reaches the push manager of every registration in the page.
  Object.assign(PushManager.prototype, {
    getSubscription: async () => current(),
    async subscribe({ applicationServerKey }: { readonly applicationServerKey: Uint8Array }) {
      if (applicationServerKey.length !== 65) throw new TypeError('This is no key');
      // Each subscription gets a new address, so a test can tell a new one from the one before.
      localStorage.setItem(KEY, `https://push.test/${crypto.randomUUID()}`);
      return current();
    },
  });
}

/** Delivers a push message to the service worker and clicks the notification. Returns its title and body. */
function pushAndPress(worker: Worker | undefined, message: string) {
  return worker?.evaluate(async (data) => {
    const done: unknown[] = [];
    // Plain events have neither data nor waitUntil, so both are attached before dispatching. The
    // promises passed to waitUntil are collected, to be awaited at the end.
    const happen = (event: Event, more: object) =>
      dispatchEvent(Object.assign(event, more, { waitUntil: (work: unknown) => done.push(work) }));
    const shown: { title?: string; body?: string; data?: unknown } = {};
    Object.assign(Reflect.get(self, 'registration'), {
      showNotification: async (title: string, options: object) => Object.assign(shown, options, { title }),
    });
    happen(new Event('push'), { data: { text: () => data } });
    // This follows the push event without an await, so shown.data is filled only if the worker
    // calls showNotification before it waits for anything itself.
    happen(new Event('notificationclick'), { notification: { data: shown.data, close() {} } });
    // Browsers bring a window to the front only for a real user, so some of this work fails.
    await Promise.allSettled(done);
    return [shown.title, shown.body];
  }, message);
}

const pushRow = (page: Page) => page.getByRole('region', { name: 'Browser notifications' });

async function turnOn(page: Page): Promise<Locator> {
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(PANEL);
  // A late notice would move the menus too, just when they are pressed.
  await hearsPresses(page);
  await pushRow(page).getByRole('button', { name: 'Turn on' }).click();
  await expect(pushRow(page).getByRole('status')).toHaveText('On');
  return pushRow(page);
}

test('notices arrive as push messages, and a press on one opens its page', async ({ page, context, service }) => {
  // Applies to each page of the context from its next load on, including the second window below.
  await context.addInitScript(fakePush);
  const push = await turnOn(page);
  await page.reload();
  await expect(push.getByRole('status')).toHaveText('On');

  await page.getByRole('button', { name: 'Send test In-app' }).click();
  await expect.poll(() => service.pushedTo(ME)).toContain('Test notice');
  // The last used window has nobody signed in.
  const other = await context.newPage();
  await other.goto('/login?x');
  await other.bringToFront();
  const shown = await pushAndPress(context.serviceWorkers()[0], service.pushedTo(ME));
  expect(shown).toEqual(['Test notice', 'If you read this, the channel works.']);
  await expect(page).toHaveURL('/settings?panel=notif');
  // The window used last must stay where it is, as the notice is not meant for it.
  await expect(other).toHaveURL('/login?x');
});

test('push messages stop after a sign-out, and continue when the same user is back', async ({ page, context }) => {
  await context.addInitScript(fakePush);
  const push = await turnOn(page);
  const address = () => page.evaluate(() => localStorage.getItem('test.push'));
  const signOut = async () => {
    await page.getByRole('banner').getByRole('button', { name: 'Account' }).click();
    await page.getByRole('menuitem', { name: 'Sign out' }).click();
  };
  // Waiting starts before the sign-out, or the response could arrive unnoticed.
  const unsubscribed = page.waitForResponse('**/push/unsubscribe');
  await signOut();
  expect((await unsubscribed).ok()).toBe(true);
  expect(await address()).toBeNull();

  await signIn(page, 'trader', { language: 'en' });
  await page.goto(PANEL);
  // Nobody has pressed "Turn on" again: the subscription returns with the user.
  await expect.poll(address).not.toBeNull();
  await page.reload();
  await push.getByRole('button', { name: 'Turn off' }).click();
  await expect(push.getByRole('status')).toHaveText('Off');
  // This time push was turned off by hand, and signing in again must not undo that.
  await signOut();
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(PANEL);
  await expect(push.getByRole('status')).toHaveText('Off');
});

test('the next user gets no push messages of the one before, and can turn on their own', async ({
  page,
  context,
  service,
}) => {
  await context.addInitScript(fakePush);
  await turnOn(page);
  const address = () => page.evaluate(() => localStorage.getItem('test.push'));
  const before = await address();

  // No sign-out comes before this, so the old subscription is still in the browser when the second
  // user arrives.
  await signIn(page, 'new', { language: 'en' });
  await page.goto(PANEL);
  await expect(pushRow(page).getByRole('status')).toHaveText('Off');
  await expect.poll(address).toBeNull();
  await pushRow(page).getByRole('button', { name: 'Turn on' }).click();
  await expect(pushRow(page).getByRole('status')).toHaveText('On');
  expect(await address()).not.toBe(before);

  // Only the first attempt is refused. The status has to stay "On" then, since the service still
  // has the subscription, and the second press works.
  await service.control({
    do: 'answer',
    method: 'POST',
    path: '/notifications/push/unsubscribe',
    status: 503,
    body: {},
  });
  await pushRow(page).getByRole('button', { name: 'Turn off' }).click();
  await expect(page.getByText('Status unchanged')).toBeVisible();
  await expect(pushRow(page).getByRole('status')).toHaveText('On');
  await pushRow(page).getByRole('button', { name: 'Turn off' }).click();
  await expect(pushRow(page).getByRole('status')).toHaveText('Off');

  // The first user's session had ended without a sign-out.
  await signIn(page, 'trader', { language: 'en' });
  await page.goto(PANEL);
  await expect.poll(address).not.toBeNull();
});
