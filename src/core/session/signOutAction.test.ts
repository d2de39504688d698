// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { currentPlace, goTo } from '#base/address';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { toast, toastStore } from '#core/stores/toastStore';
import { appendUpnlPoint } from '#core/stores/upnlSeries';
import { isDirtyLogoutActive } from './dirtyLogout';
import { fakeToken, session, signInWith } from './fakeSession';
import { forgetTradesWithSession } from './forgetTrades';
import { signOutAction } from './signOutAction';

const LOGOUT = 'POST /auth/jwt/logout';
const CLEAR = 'POST /auth/cookie/clear';

/**
 * A Response with status 204 must have a null body; even an empty text makes the constructor
 * throw.
 */
const answers = (status: number) => () => new Response(status === 204 ? null : '', { status });
/**
 * Rejects with a TypeError, as fetch does when there is no connection.
 */
const fails = () => Promise.reject(new TypeError('Failed to fetch'));
const never = ({ signal }: RequestInit) =>
  new Promise<object>((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));

afterEach(() => {
  vi.useRealTimers();
});

// Subscribed once for all tests, as at the start of the application. Inside beforeEach each test
// would add another subscription.
forgetTradesWithSession();

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  goTo('/?tab=Trade');
  signInWith(fakeToken('anna'), 'anna');
});

// The last column tells whether the mark stays. It goes only when the clearing succeeds, so a 401
// leaves it as a 500 does.
test.each([
  ['works', answers(204), answers(204), false],
  ['has already forgotten the session', answers(401), answers(401), true],
  ['fails', answers(500), answers(500), true],
  ['cannot be reached', fails, fails, true],
  ['stays silent', never, never, true],
])('the user is signed out at once when the service %s', async (_, logout, clear, marked) => {
  queryClient.setQueryData(['positions'], ['BTCUSDT']);
  localStorage.setItem('cv-rq-cache-v1', '{}');
  appendUpnlPoint('anna', 95, true);
  toast.success('Order terisi');
  const asked = stubService({ [LOGOUT]: logout, [CLEAR]: clear });

  const told = signOutAction();
  // The first call has already emptied the store, so this one finds no token and sends no second
  // logout.
  signOutAction();
  // Nothing has been awaited yet. These checks hold only because the session, cache, messages and
  // address change before the first await of the sign-out.
  expect(session()).toEqual([undefined, null]);
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
  // The sign-out does not delete these keys itself: the subscription to the store does, when the
  // user becomes null.
  expect(Object.keys(localStorage).filter((key) => /cache-v1|deret_upnl/.test(key))).toEqual([]);
  expect(toastStore.getState().toasts).toEqual([]);
  expect(currentPlace().path).toBe('/login');

  // Covers the 6000 ms after which a silent logout is given up. Awaiting the promise first would
  // hang, as the clock is a fake one.
  await vi.advanceTimersByTimeAsync(6000);
  await told;
  expect(asked.filter((operation) => operation === LOGOUT)).toHaveLength(1);
  expect(isDirtyLogoutActive()).toBe(marked);
});

test('an answer that comes after the sign-out does not enter the cache', async () => {
  stubService({ [LOGOUT]: answers(204), [CLEAR]: answers(204) });
  let answer = (_: string) => {};
  // The query function hands out its resolve, so the test decides when the answer comes. The catch
  // is there because forgetting the answers may cancel the fetch and reject it.
  const asked = queryClient
    .fetchQuery({ queryKey: ['positions'], queryFn: () => new Promise<string>((resolve) => (answer = resolve)) })
    .catch(() => {});
  await signOutAction();
  // The cache was emptied during the sign-out, so this answer would be the only entry if it were
  // still accepted.
  answer('BTCUSDT');
  await asked;
  expect(queryClient.getQueryCache().getAll()).toEqual([]);
});
