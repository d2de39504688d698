// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stubService } from '#core/http/stubService';
import { authStore } from './authStore';
import { setDirtyLogoutMarker } from './dirtyLogout';
import { fakeToken, fakeUser, session, signInWith } from './fakeSession';
import { endSession } from './forcedSignOut';
import { restoreSession } from './restoreSession';
import { clearSsoCookie, establishSsoCookie } from './ssoCookie';

const RESTORED = fakeToken('anna');
const REFRESH = 'POST /auth/cookie/refresh';
const ME = 'GET /auth/users/me';
const CLEAR = 'POST /auth/cookie/clear';

const done = () => new Response(null, { status: 204 });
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
])('%s', async (_, service, result) => {
  stubService(service);
  const restored = restoreSession();
  await vi.advanceTimersByTimeAsync(6000);
  expect(await restored).toBe(result);
  expect(session()).toEqual(result === 'ok' ? ['anna', RESTORED] : [undefined, null]);
});

test('two who ask at once get the same answer', async () => {
  const asked = stubService(working);
  expect(await Promise.all([restoreSession(), restoreSession()])).toEqual(['ok', 'ok']);
  expect(asked).toEqual([REFRESH, ME]);
});

test.each([
  ['signed in', () => signInWith('newer', 'budi')],
  ['signed in and out again', () => [signInWith('newer', 'budi'), authStore.getState().clear()]],
  ['signed out in another tab', setDirtyLogoutMarker],
])('a restore yields to somebody who has %s meanwhile', async (_, happens) => {
  stubService({ ...working, [ME]: () => [happens(), fakeUser('anna')][1] ?? {} });
  expect(await restoreSession()).toBe('gagal');
  expect(session()).not.toContain(RESTORED);
});

test('after a sign-out whose cookie may still live, nothing is restored, however late', async () => {
  stubService({ [CLEAR]: () => new Response('', { status: 500 }) });
  expect(await clearSsoCookie()).toBe(false);

  await vi.advanceTimersByTimeAsync(30 * 24 * 60 * 60_000);
  const asked = stubService({ ...working, [CLEAR]: () => new Response('', { status: 500 }) });
  expect(await restoreSession()).toBe('ditolak');
  expect(asked).toEqual([CLEAR]);
});

test('a mark that ended the cookie at last, or is no time at all, holds nobody up', async () => {
  stubService(working);
  setDirtyLogoutMarker();
  expect(await restoreSession()).toBe('ditolak');
  await vi.advanceTimersByTimeAsync(0);
  expect(await restoreSession()).toBe('ok');
  localStorage.setItem('cv.keluar.gagalbersih', 'yesterday');
  expect(await restoreSession()).toBe('ok');
  expect(localStorage.getItem('cv.keluar.gagalbersih')).toBeNull();
});

test('after a forced sign-out nothing is restored until the page is opened anew, and then only the same user', async () => {
  signInWith(fakeToken('anna'), 'anna');
  endSession();
  const asked = stubService(working);
  expect(await restoreSession()).toBe('ditolak');
  expect(asked).toEqual([]);

  const open = async () => {
    vi.resetModules();
    const { restoreSession } = await import('./restoreSession');
    const { session } = await import('./fakeSession');
    return [await restoreSession(), session()[0]];
  };
  expect(await open()).toEqual(['ditolak', undefined]);
  stubService({ ...working, [REFRESH]: () => ({ access_token: fakeToken('budi') }), [ME]: () => fakeUser('budi') });
  expect(await open()).toEqual(['ditolak', undefined]);
  stubService(working);
  expect(await open()).toEqual(['ok', 'anna']);
});

test('a tab that somebody has signed out of by hand is nobody’s', async () => {
  signInWith(fakeToken('budi'), 'budi');
  endSession();
  signInWith(fakeToken('budi'), 'budi');
  authStore.getState().clear();
  stubService(working);
  expect(await restoreSession()).toBe('ok');
});

test('while somebody’s cookie is on its way, nobody is signed in by the one of whoever came before them', async () => {
  stubService({ ...working, 'POST /auth/cookie/set': never });
  establishSsoCookie(fakeToken('budi'));
  expect(await restoreSession()).toBe('ditolak');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await restoreSession()).toBe('ditolak');
  establishSsoCookie(fakeToken('anna'));
  expect(await restoreSession()).toBe('ok');
});
