// @vitest-environment happy-dom
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { isDirtyLogoutActive } from './dirtyLogout';
import { fakeToken } from './fakeSession';
import { clearSsoCookie, establishSsoCookie } from './ssoCookie';

/** The browser's cookie. It follows every answer, even to requests that the page has given up. */
let cookie: string | null = null;
/**
 * How long each coming request takes, in the order of sending. Requests beyond the end of the list
 * are answered after 0 seconds.
 */
let tookSeconds: number[] = [];

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

function answer(brings: string | null) {
  return ({ signal }: RequestInit) =>
    new Promise<Response>((resolve, reject) => {
      // Giving up rejects the promise but leaves the timer running, so the cookie still changes
      // later, as with a request that has already reached the service.
      signal?.addEventListener('abort', () => reject(signal.reason));
      setTimeout(
        () => {
          cookie = brings;
          resolve(new Response(null, { status: 204 }));
        },
        (tookSeconds.shift() ?? 0) * 1000,
      );
    });
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  localStorage.clear();
  cookie = null;
  // The cookie takes the text of the authorization header, so the tests can tell whose token set
  // it last.
  stubService({
    'POST /auth/cookie/set': (request) => answer(String(new Headers(request.headers).get('authorization')))(request),
    'POST /auth/cookie/clear': answer(null),
  });
});

afterAll(() => {
  vi.useRealTimers();
});

const anna = fakeToken('anna');
const budi = fakeToken('budi');
/**
 * The promise is not awaited, so the next wish can come while this request is still running.
 */
const comesIn = (token: string) => () => void establishSsoCookie(token);
const leaves = () => void clearSsoCookie();

// Each row lists the durations, the wishes one second apart, the token in the final cookie and
// whether the mark stays. In the fifth row the request for anna's cookie takes 20 seconds and is
// given up. Its cookie lands long after the sign-out, so the mark must stay.
test.each([
  ['a slow sign-in, then a sign-out', [3], [comesIn(anna), leaves], null, false],
  ['a slow sign-out, then a sign-in', [3], [leaves, comesIn(anna)], anna, false],
  ['a sign-out, a sign-in and another sign-out', [3], [leaves, comesIn(anna), leaves], null, false],
  ['a sign-out that is given up, then a sign-in', [20], [leaves, comesIn(anna)], anna, false],
  ['a sign-in that is given up, then a sign-out', [20], [comesIn(anna), leaves], anna, true],
  [
    'a sign-in that is given up, a sign-out, and their next sign-in',
    [20],
    [comesIn(anna), leaves, comesIn(anna)],
    anna,
    false,
  ],
  [
    'a sign-in that is given up, a sign-out, and another user',
    [20],
    [comesIn(anna), leaves, comesIn(budi)],
    anna,
    false,
  ],
])('the mark stays only after a sign-out with a living cookie: %s', async (_, seconds, wishes, after, isMarked) => {
  // Copied because the answers take their durations off the list, which would otherwise empty the
  // row itself.
  tookSeconds = [...seconds];
  for (const wish of wishes) {
    wish();
    await pass(1);
  }
  // After two wishes this is second 7, when a request of 20 seconds is still on its way. The next
  // pass leads to second 27, after its cookie has landed, so the mark is checked both before and
  // after.
  await pass(5);
  expect(isDirtyLogoutActive()).toBe(isMarked);
  await pass(20);
  expect(cookie).toBe(after && `Bearer ${after}`);
  expect(isDirtyLogoutActive()).toBe(isMarked);
});

test('the mark stays while a cookie that was requested before a reload may still come', async () => {
  tookSeconds = [20];
  establishSsoCookie(anna);
  await pass(1);
  // Drops what the module holds in memory, as a reload does. Only the note in localStorage still
  // tells of the request for anna.
  vi.resetModules();
  const { clearSsoCookie } = await import('./ssoCookie');
  const cleared = clearSsoCookie();
  // This is second 2 of the 20 that the first request takes. The clearing itself is answered at
  // once, yet it reports false, since the earlier cookie may still follow.
  await pass(1);
  expect([await cleared, isDirtyLogoutActive()]).toEqual([false, true]);
});
