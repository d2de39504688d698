// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage } from '#base/address';
import { changeAddress } from '#base/pageHistory';
import { pause } from '#base/pause';
import { listPositions } from '#core/api/trading';
import { hearServiceTime } from '#core/http/serviceClock';
import { stubService } from '#core/http/stubService';
import { authStore } from './authStore';
import { fakeToken, session, signInWith } from './fakeSession';
import { ensureFreshToken, startTokenRefresher } from './tokenRefresher';

// openPage becomes a spy, so a forced sign-out can be counted below instead of leaving the page.
vi.mock('#base/address', () => ({ currentPlace: () => ({ path: '/', query: new Map() }), openPage: vi.fn() }));

const BEARER = 'POST /auth/refresh';
const COOKIE = 'POST /auth/cookie/refresh';

/**
 * Shared by the tests, so they can compare by identity. Its 9000 seconds outlast the jumps of the
 * clock below.
 */
const NEXT = fakeToken('anna', 9000);

/**
 * Builds a new Response for each request, because a body can be read only once.
 */
const answers = (status: number) => () => new Response('', { status });
const gives = (token: string) => () => ({ access_token: token });
const fails = () => Promise.reject(new TypeError('Failed to fetch'));
const answersOnly =
  (token: string) =>
  ({ headers }: RequestInit) =>
    new Headers(headers).get('authorization') === `Bearer ${token}` ? [] : new Response('', { status: 401 });
/**
 * Moves timers and clock together and lets promises settle in between. `vi.setSystemTime` moves
 * the clock alone, which is how these tests imitate sleep.
 */
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);

afterEach(() => {
  vi.useRealTimers();
});

beforeEach(() => {
  // Tokens end on whole seconds.
  vi.useFakeTimers({ now: Math.ceil(Date.now() / 1000) * 1000 });
  // The refresher subscribes only on its first start, so one subscription serves all tests.
  // Clearing the store makes it drop the timer of the test before.
  authStore.getState().clear();
  startTokenRefresher();
});

// The lead is 60 seconds: 1800 - 60 = 1740, which is 29 minutes. For 20 seconds the result would
// be negative, so the minimum delay of ten seconds applies.
test.each([
  ['a minute before its end', 30 * 60, 29 * 60],
  ['after ten seconds when it ends soon', 20, 10],
])('a token is renewed %s', async (_, life, after) => {
  // The token is made when the request arrives, so its life counts from then. 100 days exceed the
  // longest delay a timer can hold (2^31 - 1 ms), which is harmless because each wait is cut to 30
  // seconds.
  const asked = stubService({ [BEARER]: () => gives(fakeToken('anna', 100 * 86_400))() });
  signInWith(fakeToken('anna', life), 'anna');
  await seconds(after - 1);
  expect(asked).toEqual([]);
  await seconds(1);
  expect(asked).toEqual([BEARER]);
});

test('a device that sleeps meanwhile renews its token soon after it wakes up', async () => {
  const asked = stubService({ [BEARER]: () => gives(fakeToken('anna'))() });
  signInWith(fakeToken('anna'), 'anna');
  await seconds(300);
  // 300 + 550 = 850 of 900 seconds are over, but the timer hasn't moved. Its next look, at most 30
  // seconds later, finds less than a minute left.
  vi.setSystemTime(Date.now() + 550_000);
  await seconds(30);
  expect(asked).toEqual([BEARER]);
});

test.each([
  ['the network returns', () => window.dispatchEvent(new Event('online'))],
  ['the page is shown again', () => document.dispatchEvent(new Event('visibilitychange'))],
  ['the user goes somewhere', () => changeAddress('push', () => '/?tab=Markets')],
])('a token that has ended meanwhile is renewed at once when %s', async (_, comesBack) => {
  const asked = stubService({ [BEARER]: () => gives(fakeToken('anna'))() });
  signInWith(fakeToken('anna'), 'anna');
  // The same event with a fresh token must not cause a request; only the jump past the token's 900
  // seconds makes the difference.
  comesBack();
  await seconds(0);
  expect(asked).toEqual([]);
  vi.setSystemTime(Date.now() + 900_000);
  comesBack();
  await seconds(0);
  expect(asked).toEqual([BEARER]);
});

// The first token is renewed after ten seconds. The second ends just as soon, so it has to count
// as beyond this clock: then no timer is set and `ensureFreshToken` accepts it. Otherwise a
// request would follow every ten seconds.
test('a token that seems to end soon because the clock is fast is renewed once, not for ever', async () => {
  const asked = stubService({ [BEARER]: () => gives(fakeToken('anna', 24))() });
  signInWith(fakeToken('anna', 24), 'anna');
  await seconds(600);
  await ensureFreshToken();
  expect(asked).toEqual([BEARER]);
});

test('no token is renewed if the clock is ahead of all of them', async () => {
  const asked = stubService({ [BEARER]: () => gives(fakeToken('anna', -3600))() });
  const token = fakeToken('anna', -3600);
  signInWith(token, 'anna');
  await seconds(600);
  expect(await ensureFreshToken()).toBe(token);
  expect(asked).toEqual([]);
});

// The service is 120 seconds ahead, so the token has 900 seconds left there and is due after 840.
// By the device's own clock it would be due after 960, too late for the check at 845.
test('a device with a slow clock renews its token before it ends by the clock of the service', async () => {
  hearServiceTime(new Response('', { headers: { Date: new Date(Date.now() + 120_000).toUTCString() } }), Date.now());
  const asked = stubService({ [BEARER]: () => gives(fakeToken('anna', 9000))() });
  signInWith(fakeToken('anna', 900 + 120), 'anna');
  await seconds(845);
  expect(asked).toEqual([BEARER]);
  // The heard time outlives the test, so the difference is set back to zero for the tests that
  // follow.
  hearServiceTime(new Response('', { headers: { Date: new Date().toUTCString() } }), Date.now());
});

test("the session survives if its token ends during a renewal, even beside another user's tab", async () => {
  stubService({
    [BEARER]: () => pause(8_000).then(gives(NEXT)),
    [COOKIE]: gives(fakeToken('budi')),
    'GET /positions': answers(401),
  });
  const old = fakeToken('anna', 30);
  signInWith(old, 'anna');
  ensureFreshToken();
  await seconds(1);
  // The renewal under way still brings NEXT after its 8 seconds. Positions refuse the old token
  // with 401, so the list arrives only if the request is repeated with NEXT. The cookie can't
  // help, since it belongs to budi.
  stubService({ [COOKIE]: gives(fakeToken('budi')), 'GET /positions': answersOnly(NEXT) });
  const positions = listPositions(old);
  await seconds(8);
  expect([await positions, session()]).toEqual([[], ['anna', NEXT]]);
});

test('a token that has ended while the device slept is not taken for the result of a wrong clock', async () => {
  // The array runs the jump of the clock first and then yields the answer. 2000 seconds exceed the
  // token's 900, so it has ended on arrival and the cookie is asked instead.
  const sleeps = (token: string) => () => [vi.setSystemTime(Date.now() + 2_000_000), { access_token: token }][1] ?? {};
  stubService({ [BEARER]: sleeps(fakeToken('anna')), [COOKIE]: gives(NEXT) });
  signInWith(fakeToken('anna', 20), 'anna');
  expect(await ensureFreshToken()).toBe(NEXT);
});

test('each renewal schedules the next one, and a sign-out stops them', async () => {
  const asked = stubService({ [BEARER]: () => gives(fakeToken('anna'))() });
  signInWith(fakeToken('anna'), 'anna');
  // A token lives 900 seconds and is renewed after 840, so three periods bring exactly three
  // requests.
  await seconds(3 * 840);
  expect(asked).toHaveLength(3);
  authStore.getState().clear();
  await seconds(3 * 840);
  expect(asked).toHaveLength(3);
});

/**
 * User and token as `session()` gives them after a sign-out. The rows below are also compared with
 * this very array, so it must not be copied.
 */
const OUT = [undefined, null];

// The old token is still valid for 20 seconds, so a failing request leaves the session alive even
// where the cookie is refused. Only a 401 for the token itself takes that protection away; then a
// refused cookie ends the session.
test.each([
  ['the cookie helps where the token was refused', answers(401), gives(NEXT), ['anna', NEXT]],
  ['both are refused', answers(401), answers(401), OUT],
  ['the cookie is another user’s', answers(401), () => gives(fakeToken('budi'))(), OUT],
  ['both fail', fails, fails, 'stays'],
  ['a tab without a cookie meets a failing network', fails, answers(401), 'stays'],
  ['a tab beside another user’s meets a failing service', answers(502), () => gives(fakeToken('budi'))(), 'stays'],
])('a session ends only if the service refuses to renew it: %s', async (_, bearer, cookie, after) => {
  const old = fakeToken('anna', 20);
  stubService({ [BEARER]: bearer, [COOKIE]: cookie });
  // The spy is shared by all rows, and calls from an earlier one would spoil the count.
  vi.mocked(openPage).mockClear();
  signInWith(old, 'anna');
  const token = await ensureFreshToken();
  expect(session()).toEqual(after === 'stays' ? ['anna', old] : after);
  // A session that stays still yields null here: the caller gets no fresh token, and a retry is
  // scheduled.
  expect(token).toBe(after === 'stays' ? null : after[1]);
  expect(openPage).toHaveBeenCalledTimes(after === OUT ? 1 : 0);
});

test('a failed renewal is repeated every ten seconds', async () => {
  const asked = stubService({ [BEARER]: fails, [COOKIE]: fails });
  signInWith(fakeToken('anna', 120), 'anna');
  await seconds(60 + 20);
  // Tries at 60, 70 and 80 seconds, each asking with the token and then with the cookie: 3 × 2 =
  // 6.
  expect(asked).toHaveLength(6);
  stubService({ [BEARER]: gives(NEXT) });
  await seconds(10);
  expect(session()).toEqual(['anna', NEXT]);
});

test('calls that need a fresh token share one renewal, and a fresh one is returned as it is', async () => {
  const asked = stubService({ [BEARER]: gives(NEXT) });
  signInWith(fakeToken('anna', 20), 'anna');
  // 20 seconds are less than the 30 that `ensureFreshToken` demands, so all three calls need the
  // renewal.
  expect(await Promise.all([ensureFreshToken(), ensureFreshToken(), ensureFreshToken()])).toEqual([NEXT, NEXT, NEXT]);
  expect(await ensureFreshToken()).toBe(NEXT);
  expect(asked).toEqual([BEARER]);
});

test('a renewal that ends after a change of user changes nothing', async () => {
  // Budi signs in while anna's renewal is being answered. `renew` then finds another token in the
  // store, discards NEXT and returns the one now held.
  stubService({ [BEARER]: () => [signInWith('budis', 'budi'), gives(NEXT)()][1] ?? {} });
  signInWith(fakeToken('anna', 20), 'anna');
  expect(await ensureFreshToken()).toBe('budis');
  expect(session()).toEqual(['budi', 'budis']);
});
