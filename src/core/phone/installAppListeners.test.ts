// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { currentPlace, goTo, openPage } from '#base/address';
import { openBackEntry } from '#base/pageHistory';
import { stubService } from '#core/http/stubService';
import { authStore } from '#core/session/authStore';
import { fakeToken, fakeUser, session, signInAs } from '#core/session/fakeSession';
import { startAppGoogleLogin } from './appGoogleLogin';
import { applyOrientationLock } from './applyOrientationLock';
import { setBackButtonOverride } from './backButton';
import { stubBridge } from './fakeBridge';
import { installAppListeners } from './installAppListeners';
import { installPushListeners } from './installPushListeners';
import { nativeBuildNumber } from './nativeBuildNumber';
import { hasPushPermission, requestPushPermission } from './pushPermission';

// Only openPage is faked, so that its argument can be read. goTo and currentPlace stay real,
// because the tests check the address that results.
vi.mock('#base/address', async (original) => ({ ...(await original<object>()), openPage: vi.fn() }));

const EXCHANGE = 'POST /auth/login/oauth/app/exchange';
const FAILED = '/login?oidc_error=oauth_failed';
const token = fakeToken('anna');
const address = () => window.location.pathname + window.location.search;

let phone: ReturnType<typeof stubBridge>;

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Has to come before installAppListeners, which looks up the bridge when it is called and would
  // otherwise register nothing on this one.
  phone = stubBridge();
  installAppListeners();
  goTo('/?tab=Alerts');
});

afterEach(() => {
  // The override and the store are module state and would carry over into the next test.
  setBackButtonOverride(null);
  authStore.getState().clear();
});

test("Back closes an overlay, else a fullscreen, else calls the page's handler, else leaves", async () => {
  const wants = vi.fn(() => true);
  setBackButtonOverride(wants);
  // Counts the call without going back, so the overlay's entry is still there until closed() runs
  // below.
  const back = vi.spyOn(window.history, 'back').mockImplementation(() => {});
  const closed = openBackEntry(() => {});
  phone.pressBack();
  expect([back.mock.calls.length, wants.mock.calls.length]).toEqual([1, 0]);

  closed();
  await vi.waitFor(() => expect(window.history.state.depth).toBe(0));
  // A browser fires this event by itself.
  window.dispatchEvent(new Event('popstate'));
  const leaveFullscreen = vi.fn();
  // The override would accept the press, so its zero calls show that fullscreen is asked first.
  Object.assign(document, { fullscreenElement: document.body, exitFullscreen: leaveFullscreen });
  phone.pressBack();
  expect([leaveFullscreen.mock.calls.length, wants.mock.calls.length]).toEqual([1, 0]);
  Object.assign(document, { fullscreenElement: null });
  phone.pressBack();
  expect([wants.mock.calls.length, phone.exit.mock.calls.length]).toEqual([1, 0]);
  // An override that returns false has not handled the press, so pressBackButton goes on to leave,
  // which calls exit.
  wants.mockReturnValue(false);
  phone.pressBack();
  expect(phone.exit).toHaveBeenCalledTimes(1);
});

test('the page also opens in an older application, which may lack any function', async () => {
  // Every plugin is present but empty, so each optional call has to cope with a missing function.
  // The build number then goes from undefined through NaN to 0.
  const tools = { isNativePlatform: () => true, app: {}, push: {}, orientation: {} };
  vi.stubGlobal('nativeBridge', tools);
  installAppListeners();
  await installPushListeners();
  await applyOrientationLock(true);
  expect(await nativeBuildNumber()).toBe(0);
  // This bridge presses Back as soon as the listener is registered, while app has no exit; the
  // press must pass without an error. push has no register, so both permission functions answer
  // false although the phone says "granted".
  vi.stubGlobal('nativeBridge', {
    ...tools,
    app: { onBackButton: (press: () => void) => press() },
    push: {
      checkPermission: async () => ({ receive: 'granted' }),
      requestPermission: async () => ({ receive: 'granted' }),
    },
  });
  installAppListeners();
  expect([await hasPushPermission(), await requestPushPermission()]).toEqual([false, false]);
});

// Each row starts signed out, with no sign-in under way. "a%20b" is decoded to "a b" and written
// again as "a+b". "//evil.example" starts with a slash but names another host, so next becomes
// "/". A code is looked at before partial, so the fourth link fails instead of opening the second
// step. The last three have no known parameter, another protocol or no valid URL, and leave the
// address as it was.
test.each([
  ['corvane://login?partial=a%20b&next=/settings', '/auth/2fa-challenge?partial=a+b&next=%2Fsettings'],
  ['corvane://login?partial=a&next=//evil.example', '/auth/2fa-challenge?partial=a&next=%2F'],
  ['corvane://login?oidc_error=no%20access', '/login?oidc_error=no%20access'],
  ['corvane://login?code=unasked&partial=a', FAILED],
  ['corvane://login', '/?tab=Alerts'],
  ['https://corvane.test/?oidc_error=x', '/?tab=Alerts'],
  ['no link', '/?tab=Alerts'],
])('the link %s leads to %s', async (link, expected) => {
  const asked = stubService({});
  phone.openLink(link);
  await vi.waitFor(() => expect(address()).toBe(expected));
  // Even the unasked code is turned down without a request to the service.
  expect(asked).toEqual([]);
});

/**
 * Starts the sign-in first, since a code that nobody waits for is refused. Returns the address
 * last given to openPage. It does not wait for the exchange, which openDeepLink leaves running, so
 * callers wait for the outcome themselves.
 */
async function signInWithGoogle(link: string): Promise<URL> {
  await startAppGoogleLogin('/');
  phone.openLink(link);
  return new URL(String(vi.mocked(openPage).mock.lastCall?.[0]));
}

test('a sign-in with Google begins a session, and its code works once', async () => {
  const bodies: unknown[] = [];
  stubService({
    [EXCHANGE]({ body }) {
      bodies.push(JSON.parse(String(body)));
      return { access_token: token };
    },
    'GET /auth/users/me': () => fakeUser('anna'),
    'POST /auth/cookie/set': () => ({}),
  });
  const { pathname, searchParams } = await signInWithGoogle('corvane://login?code=c1&next=/settings');
  // Compares only the names of the parameters, because the challenge is random.
  expect([pathname, ...searchParams.keys()]).toEqual([
    '/api/v1/auth/login/oauth/google',
    'next',
    'client',
    'code_challenge',
  ]);
  await vi.waitFor(() => expect(currentPlace().path).toBe('/settings'));
  expect(session()).toEqual(['anna', token]);
  // The verifier is random too, but its length is fixed: 32 bytes are 256 bits, which at 6 bits a
  // character take 43 characters.
  expect(bodies).toEqual([{ code: 'c1', code_verifier: expect.stringMatching(/^[\w-]{43}$/) }]);

  // Without this, openDeepLink would ignore the link because a user is signed in, and the used
  // code would not be tested.
  authStore.getState().clear();
  phone.openLink('corvane://login?code=c1');
  await vi.waitFor(() => expect(address()).toBe(FAILED));
  expect(bodies).toHaveLength(1);
});

test('a link does not move a signed-in user, unless they have started a sign-in with Google since', async () => {
  const asked = stubService({});
  await startAppGoogleLogin('/');
  // The order matters: the store goes from no user to one, so the subscription in
  // installAppListeners ends the sign-in that was just started. All three links are then ignored.
  signInAs('anna');
  for (const what of ['code=c1', 'partial=a', 'oidc_error=x']) phone.openLink(`corvane://login?${what}`);
  // Nothing is expected to happen, so there is no result to wait for; this gives pending promises
  // time to do harm.
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect([address(), session()[0], asked]).toEqual(['/?tab=Alerts', 'anna', []]);

  // Here the user is already present, so the store reports no new one and the sign-in stays open
  // for the link.
  await startAppGoogleLogin('/');
  phone.openLink('corvane://login?oidc_error=x');
  await vi.waitFor(() => expect(address()).toBe('/login?oidc_error=x'));
});

test('a slow sign-in with Google does not replace one that was made meanwhile', async () => {
  const answered = vi.fn(() => fakeUser('anna'));
  stubService({
    [EXCHANGE]() {
      // Another user signs in while the exchange is under way. The answer for anna still arrives,
      // but must change neither the session nor the address.
      signInAs('budi');
      return { access_token: token };
    },
    'GET /auth/users/me': answered,
  });
  await signInWithGoogle('corvane://login?code=c1&next=/settings');
  await vi.waitFor(() => expect(answered).toHaveBeenCalled());
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect([address(), session()[0]]).toEqual(['/?tab=Alerts', 'budi']);
});

test('a sign-in fails if its user is not loaded in time, but does not wait for the cookie', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // Never answers, and rejects only when the caller aborts its signal, so any end to the waiting
  // comes from the caller.
  const never = ({ signal }: RequestInit) =>
    new Promise<object>((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));
  const answers = { [EXCHANGE]: () => ({ access_token: token }), 'POST /auth/cookie/set': never };
  stubService({ ...answers, 'GET /auth/users/me': never });
  await signInWithGoogle('corvane://login?code=c1');
  await vi.advanceTimersByTimeAsync(6000);
  expect([address(), ...session()]).toEqual([FAILED, undefined, null]);

  stubService({ ...answers, 'GET /auth/users/me': () => fakeUser('anna') });
  await signInWithGoogle('corvane://login?code=c2&next=/settings');
  // The cookie request still gets no answer, yet the session and the page must be in place by now.
  await vi.advanceTimersByTimeAsync(4000);
  expect([address(), ...session()]).toEqual(['/settings', 'anna', token]);
  vi.useRealTimers();
});
