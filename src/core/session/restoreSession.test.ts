// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { authStore } from './authStore';
import { setDirtyLogoutMarker } from './dirtyLogout';
import { fakeToken, fakeUser, session, signInWith } from './fakeSession';
import { endSession } from './forcedSignOut';
import { restoreSession } from './restoreSession';
import { clearSsoCookie, establishSsoCookie } from './ssoCookie';

/**
 * Each fake token has its own jti, so finding exactly this one in the session proves that it came
 * from the refresh.
 */
const RESTORED = fakeToken('anna');
const REFRESH = 'POST /auth/cookie/refresh';
const ME = 'GET /auth/users/me';
const CLEAR = 'POST /auth/cookie/clear';

const done = () => new Response(null, { status: 204 });
/**
 * Settles only when the caller's signal aborts, so a test that uses it ends through the time limit
 * of the code under test.
 */
const never = ({ signal }: RequestInit) =>
  new Promise<object>((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));

const working = {
  [REFRESH]: () => ({ access_token: RESTORED }),
  [ME]: () => fakeUser('anna'),
  [CLEAR]: done,
  'POST /auth/cookie/set': done,
};

afterEach(() => {
  vi.useRealTimers();
});

// The store and both storages outlive a test. Without clearing them, a mark or session left by one
// test would decide the next.
beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  sessionStorage.clear();
  authStore.getState().clear();
  vi.spyOn(console, 'warn').mockReturnValue();
});

test.each([
  ['a living cookie', working, 'ok'],
  ['no cookie', { [REFRESH]: () => new Response('', { status: 401 }) }, 'ditolak'],
  ['a service that fails', { [REFRESH]: () => new Response('', { status: 502 }) }, 'gagal'],
  ['an answer without a token', { [REFRESH]: () => ({}) }, 'gagal'],
  ['a silent service', { [REFRESH]: never }, 'gagal'],
  ['a service that falls silent half-way', { ...working, [ME]: never }, 'gagal'],
])('a session is restored only with a valid cookie and a working service: %s', async (_, service, result) => {
  stubService(service);
  const restored = restoreSession();
  // The clock has to move before the result is awaited, or the silent rows would hang. In the last
  // row the token arrives at once and the request for the user is given up after its 6000 ms.
  await vi.advanceTimersByTimeAsync(6000);
  expect(await restored).toBe(result);
  expect(session()).toEqual(result === 'ok' ? ['anna', RESTORED] : [undefined, null]);
});

// singleFlight gives the second call the running promise, so each request appears once in the
// list.
test('two restores at the same time share one answer', async () => {
  const asked = stubService(working);
  expect(await Promise.all([restoreSession(), restoreSession()])).toEqual(['ok', 'ok']);
  expect(asked).toEqual([REFRESH, ME]);
});

// In the second row nobody is signed in at the end, just as at the start. The restore is still
// dropped, because it compares the state object itself and not the user in it.
test.each([
  ['signed in', () => signInWith('newer', 'budi')],
  ['signed in and out again', () => [signInWith('newer', 'budi'), authStore.getState().clear()]],
  ['signed out in another tab', setDirtyLogoutMarker],
])('a restore is dropped if a user has %s meanwhile', async (_, happens) => {
  // The event happens while the user is being fetched: after the restore has remembered the state
  // and received its token, but before it compares the state again. The array runs the event first
  // and then yields the user.
  stubService({ ...working, [ME]: () => [happens(), fakeUser('anna')][1] ?? {} });
  expect(await restoreSession()).toBe('gagal');
  expect(session()).not.toContain(RESTORED);
});

test('after a sign-out whose cookie may still live, nothing is restored, however late', async () => {
  stubService({ [CLEAR]: () => new Response('', { status: 500 }) });
  expect(await clearSsoCookie()).toBe(false);

  // Thirty days pass to show that the mark does not wear off with time.
  await vi.advanceTimersByTimeAsync(30 * 24 * 60 * 60_000);
  const asked = stubService({ ...working, [CLEAR]: () => new Response('', { status: 500 }) });
  expect(await restoreSession()).toBe('ditolak');
  // The restore only tries to clear the cookie again. It returns before the refresh, which could
  // have brought the old session back.
  expect(asked).toEqual([CLEAR]);
});

test('sessions are restored again once the cookie is cleared, and if the mark is not a time', async () => {
  stubService(working);
  setDirtyLogoutMarker();
  // This call is refused although it starts the clearing that will succeed, since it does not wait
  // for the answer.
  expect(await restoreSession()).toBe('ditolak');
  // Lets the answer to the clearing arrive, which removes the mark.
  await vi.advanceTimersByTimeAsync(0);
  expect(await restoreSession()).toBe('ok');
  // A mark that cannot be read as a time counts as none and is deleted, so it cannot block
  // restores for good.
  localStorage.setItem('cv.keluar.gagalbersih', 'yesterday');
  expect(await restoreSession()).toBe('ok');
  expect(localStorage.getItem('cv.keluar.gagalbersih')).toBeNull();
});

test('after a forced sign-out only the same user is restored, and not before the second new page', async () => {
  signInWith(fakeToken('anna'), 'anna');
  endSession();
  const asked = stubService(working);
  expect(await restoreSession()).toBe('ditolak');
  // The refusal comes from memory, before any request is sent.
  expect(asked).toEqual([]);

  // Opens a new page: the modules start afresh while sessionStorage stays. fakeSession is imported
  // again too, because the earlier copy would read the store of the old page.
  const open = async () => {
    vi.resetModules();
    const { restoreSession } = await import('./restoreSession');
    const { session } = await import('./fakeSession');
    return [await restoreSession(), session()[0]];
  };
  // The first new page finds the stored mark, removes it and refuses.
  expect(await open()).toEqual(['ditolak', undefined]);
  // The mark is gone by now, so this refusal is due to the user: the cookie is budi's, but anna
  // was the one forced out.
  stubService({ ...working, [REFRESH]: () => ({ access_token: fakeToken('budi') }), [ME]: () => fakeUser('budi') });
  expect(await open()).toEqual(['ditolak', undefined]);
  stubService(working);
  expect(await open()).toEqual(['ok', 'anna']);
});

test('after a sign-out by hand any user can be restored in the tab', async () => {
  signInWith(fakeToken('budi'), 'budi');
  endSession();
  // A new token resets the note of the forced sign-out, so the clear that follows counts as a
  // sign-out by hand.
  signInWith(fakeToken('budi'), 'budi');
  authStore.getState().clear();
  stubService(working);
  expect(await restoreSession()).toBe('ok');
});

test("while a new user's cookie is being set, no earlier user is signed in with the old one", async () => {
  stubService({ ...working, 'POST /auth/cookie/set': never });
  establishSsoCookie(fakeToken('budi'));
  expect(await restoreSession()).toBe('ditolak');
  // Passing time alone does not bring the old cookie back into use.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await restoreSession()).toBe('ditolak');
  // This request stays unanswered as well. The restore succeeds because the refresh brings a token
  // of anna, whom the latest call names.
  establishSsoCookie(fakeToken('anna'));
  expect(await restoreSession()).toBe('ok');
});
