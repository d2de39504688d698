// @vitest-environment happy-dom
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { forgetPersistedCache, persistCache } from './persistedCache';
import { forgetAnswers, queryClient } from './queryClient';

const HOUR = 60 * 60 * 1000;
const A_LONG = { id: 'p1', pair: 'BTCUSDT' };
const stored = () => localStorage.getItem('cv-rq-cache-v1');
const positions = () => queryClient.getQueryData(['positions', null, null]);

// Faked before `persistCache` runs, so that the pause before a write and the age of a copy both
// follow the advanced time.
vi.useFakeTimers();
afterAll(() => vi.useRealTimers());

/** The stored copy that ana's page left behind `age` milliseconds ago. */
async function anasCopy(age = 0): Promise<string> {
  signInAs('ana');
  queryClient.setQueryData(['positions', null, null], [A_LONG]);
  queryClient.setQueryData(['zones'], ['not kept']);
  // The waiting write runs at 1,000 ms and stamps the copy; whatever `age` adds only makes it
  // older.
  await vi.advanceTimersByTimeAsync(1_000 + age);
  const copy = String(stored());
  authStore.getState().clear();
  // Memory has to be empty before a restore: `restoreAnswer` skips keys that have data, and a test
  // would see the old answer instead of the stored one.
  forgetAnswers();
  return copy;
}

// Called once for all tests, because its subscriptions are never stopped and a call per test would
// pile them up.
persistCache();
beforeEach(() => {
  authStore.getState().clear();
  queryClient.clear();
  localStorage.clear();
});

// After the first row, one check fails at a time: user, age (25 hours against the 24 of
// `KEEP_ANSWERS_MS`), buster, row shape and JSON. With 5 in place of "BTCUSDT" the text still
// parses, but `isRow` wants `pair` to be a string.
test.each([
  ['their own copy', 'ana', 0, (copy: string) => copy, [A_LONG]],
  ["another user's copy, even where the browser is known as theirs", 'budi', 0, (copy: string) => copy, undefined],
  ['a copy of yesterday', 'ana', 25 * HOUR, (copy: string) => copy, undefined],
  ['a copy of another version', 'ana', 0, (copy: string) => copy.replace('cv-v1', 'cv-v0'), undefined],
  ['a copy with a damaged row', 'ana', 0, (copy: string) => copy.replace('"BTCUSDT"', '5'), undefined],
  ['half a copy', 'ana', 0, (copy: string) => copy.slice(0, -9), undefined],
])('only a sound, recent copy of the same user is shown: %s', async (_, user, age, change, expected) => {
  const copy = await anasCopy(age);
  localStorage.setItem('cv-rq-cache-v1', change(copy));
  localStorage.setItem('cv.cache.uid', user);
  signInAs(user);
  expect(positions()).toEqual(expected);
  expect(queryClient.getQueryData(['zones'])).toBeUndefined();
});

test('restored answers are refetched, however recent they are', async () => {
  localStorage.setItem('cv-rq-cache-v1', await anasCopy());
  signInAs('ana');
  const queryKey = ['positions', null, null];
  // A copy with its own time would be younger than the 5 seconds of `staleTime` and be returned
  // without a request. Restored with `updatedAt: 0` it is stale, so `queryFn` runs.
  await queryClient.fetchQuery({ queryKey, queryFn: () => ['closed meanwhile'], staleTime: 5_000 });
  expect(positions()).toEqual(['closed meanwhile']);
});

test('a waiting write does not bring the copy back after the sign-out', async () => {
  signInAs('ana');
  queryClient.setQueryData(['positions', null, null], [A_LONG]);
  authStore.getState().clear();
  forgetAnswers();
  forgetPersistedCache();
  await vi.advanceTimersByTimeAsync(2_000);
  expect(stored()).toBeNull();
});

test('the copy is written once a second at most, and at once when the page is hidden', () => {
  signInAs('ana');
  const copies = new Set<string | null>();
  // Thirty changes in 3 seconds give writes at 1,000, 2,000 and 3,000 ms; with the null before the
  // first one, that makes four different values.
  for (let i = 0; i < 30; i += 1) {
    queryClient.setQueryData(['orders', null], [i]);
    vi.advanceTimersByTime(100);
    copies.add(stored());
  }
  expect(copies.size).toBeLessThanOrEqual(4);

  queryClient.setQueryData(['orders', null], ['the last']);
  // Must be in place before the event, since the listener reads `document.hidden`. It writes only
  // because the change above has left a write waiting.
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  expect(stored()).toContain('the last');
});

test('when another user signs in without a sign-out before, nothing of the first one stays', async () => {
  signInAs('ana');
  queryClient.setQueryData(['positions', null, null], [A_LONG]);
  await vi.advanceTimersByTimeAsync(1_000);
  // No `clear` in between: ana's rows are in memory and in the storage by now, and the change of
  // user must empty both.
  signInAs('budi');
  expect([positions(), stored()]).toEqual([undefined, null]);
});
