/*
 * Checks what happens to the session, the page and the call itself when the service answers 401.
 * The stubbed service accepts chosen tokens and records what it was asked, so a test can count
 * attempts and renewals besides reading the outcome. Each test starts with Anna signed in with
 * `OLD`; a call made with that token may then be refused, renewed through the cookie and repeated
 * once. The session ends only if the refusal still concerns it, not if the renewal merely failed
 * to get a usable answer.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage } from '#base/address';
import { stubService } from '#core/http/stubService';
import { authStore } from '#core/session/authStore';
import { fakeToken, session, signInWith } from '#core/session/fakeSession';
import { apiRequest } from './apiRequest';

vi.mock('#base/address', () => ({ currentPlace: () => ({ path: '/', query: new Map() }), openPage: vi.fn() }));

/**
 * `OLD` and `NEW` belong to the same user but must differ, or a stub that takes only `NEW` would
 * accept the first attempt too.
 */
const OLD = fakeToken('anna');
const NEW = fakeToken('anna');
const BUDIS = fakeToken('budi');

/**
 * A function, because the body of a `Response` can be read only once and several calls may be
 * refused in one test.
 */
const refused = () => Response.json('no', { status: 401 });

/** A service that accepts only these tokens. `cookieRefresh` answers renewals with the cookie. */
function serviceTaking(tokens: readonly string[], cookieRefresh: () => object | Promise<object> = refused) {
  // Holds the authorization header of each orders request, refused ones included, so its length is
  // the number of attempts.
  const used: unknown[] = [];
  const asked = stubService({
    'GET /orders': ({ headers }) => {
      const { authorization } = Object.fromEntries(new Headers(headers));
      used.push(authorization);
      return tokens.some((token) => authorization === `Bearer ${token}`) ? { items: [] } : refused();
    },
    'POST /auth/cookie/refresh': cookieRefresh,
    'POST /auth/jwt/login': refused,
  });
  return { used, renewals: () => asked.filter((operation) => operation.endsWith('/cookie/refresh')).length };
}

const orders = (token: string | null) => apiRequest('/api/v1/orders', {}, token);

afterEach(() => {
  vi.useRealTimers();
});

beforeEach(() => {
  vi.mocked(openPage).mockClear();
  signInWith(OLD, 'anna');
});

const SIGNED_OUT = [undefined, null];
const cookieGives = (token: string) => () => ({ access_token: token });
/**
 * Changes the session while the renewal is in flight, then refuses the renewal, so the code under
 * test finds a different session afterwards than the one it started with.
 */
const meanwhile = (happens: () => void) => () => {
  happens();
  return refused();
};

// Columns: case, accepted tokens, answer to the renewal, outcome of the call, session afterwards.
// A 502, a page or a network failure proves nothing about the session, so Anna stays signed in
// although her call fails.
test.each([
  ['the cookie renews it', [NEW], cookieGives(NEW), 'answer', ['anna', NEW]],
  ['the cookie is dead', [], refused, 401, SIGNED_OUT],
  ['the cookie belongs to another user', [BUDIS], cookieGives(BUDIS), 401, SIGNED_OUT],
  ['the service fails to renew it', [], () => new Response('', { status: 502 }), 401, ['anna', OLD]],
  ['the renewal answers a page', [], () => new Response('<html>'), 401, ['anna', OLD]],
  ['the network fails', [], () => Promise.reject(new TypeError('Failed to fetch')), 401, ['anna', OLD]],
  ['the renewed token is refused too', [], cookieGives(NEW), 401, SIGNED_OUT],
  [
    'it was renewed without a cookie meanwhile',
    [NEW],
    meanwhile(() => signInWith(NEW, 'anna')),
    'answer',
    ['anna', NEW],
  ],
  ['another user has signed in meanwhile', [BUDIS], meanwhile(() => signInWith(BUDIS, 'budi')), 401, ['budi', BUDIS]],
])('a refused token ends only its own dead session: %s', async (_, tokens, cookieRefresh, outcome, after) => {
  const { used } = serviceTaking(tokens, cookieRefresh);
  const request = orders(OLD);
  if (outcome === 'answer') expect(await request).toEqual({ items: [] });
  else await expect(request).rejects.toEqual({ status: outcome, detail: 'no' });

  expect(session()).toEqual(after);
  // Compares by reference: a row that expects a sign-out must use the constant itself, since an
  // equal array would expect no page to open.
  expect(openPage).toHaveBeenCalledTimes(after === SIGNED_OUT ? 1 : 0);
  expect(used.length).toBeLessThanOrEqual(2);
  expect(used).not.toContain(`Bearer ${BUDIS}`);
});

test('a late refusal changes neither a newer session nor the page', async () => {
  const { renewals } = serviceTaking([]);
  signInWith(BUDIS, 'budi');
  await expect(orders(OLD)).rejects.toMatchObject({ status: 401 });
  expect(session()).toEqual(['budi', BUDIS]);

  // With nobody signed in, the refused token is again not the current one, so no sign-in page
  // opens and no renewal is tried.
  authStore.getState().clear();
  await expect(orders(OLD)).rejects.toMatchObject({ status: 401 });
  expect(openPage).not.toHaveBeenCalled();
  expect(renewals()).toBe(0);
});

test('a refused sign-out is not repeated with the token of a newer session', async () => {
  const asked = stubService({ 'POST /auth/jwt/logout': refused });
  signInWith(NEW, 'anna');
  await expect(apiRequest('/api/v1/auth/jwt/logout', { method: 'POST' }, OLD)).rejects.toMatchObject({ status: 401 });
  expect([asked.length, session()]).toEqual([1, ['anna', NEW]]);
});

/** The device sleeps for a minute, and the page continues where it was. */
function sleep(): void {
  // Only the clock jumps; faked timers don't fire by themselves. `afterEach` brings the real ones
  // back.
  vi.useFakeTimers({ now: Date.now() + 60_000 });
}

test('a call is not repeated after a sleep, since an order would trade at another price', async () => {
  // The array puts the sleep before the renewal's answer. The new token is still stored, but
  // `used` stays at one attempt.
  const { used } = serviceTaking([NEW], () => [sleep(), { access_token: NEW }][1] ?? {});
  await expect(orders(OLD)).rejects.toMatchObject({ status: 401 });
  expect([used.length, session()]).toEqual([1, ['anna', NEW]]);
});

test('a renewed token that is refused after a sleep does not end the session', async () => {
  let calls = 0;
  stubService({
    'GET /orders'() {
      calls += 1;
      // The second call is the repeat with `NEW`. Without the sleep, its refusal would end the
      // session, as in the table above.
      if (calls === 2) sleep();
      return refused();
    },
    'POST /auth/cookie/refresh': cookieGives(NEW),
  });
  await expect(orders(OLD)).rejects.toMatchObject({ status: 401 });
  expect([calls, session()]).toEqual([2, ['anna', NEW]]);
});

test('a refused call without a token opens the sign-in page, but a wrong password does not', async () => {
  serviceTaking([]);
  await expect(apiRequest('/api/v1/auth/jwt/login', { method: 'POST' })).rejects.toMatchObject({ status: 401 });
  expect(session()).toEqual(['anna', OLD]);
  await expect(orders(null)).rejects.toMatchObject({ status: 401 });
  expect(session()).toEqual(SIGNED_OUT);
  expect(openPage).toHaveBeenCalledWith('/login');
});

test('many refusals share one renewal, and each call is repeated once', async () => {
  const { used, renewals } = serviceTaking([NEW], cookieGives(NEW));
  await Promise.all([1, 2, 3, 4, 5].map(() => orders(OLD)));
  expect(renewals()).toBe(1);
  // Five refused attempts and five repeats make ten.
  expect(used).toHaveLength(10);
});

test('a renewal without an answer is given up after 6 seconds and does not end the session', async () => {
  vi.useFakeTimers();
  let aborted: AbortSignal | null | undefined;
  vi.stubGlobal('fetch', (url: string, { signal }: RequestInit) => {
    if (!url.endsWith('/cookie/refresh')) return Promise.resolve(refused());
    aborted = signal;
    // Settles only through the abort signal, so the call can't end before the renewal is given up.
    return new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));
  });
  // The expectation is attached before the clock moves; otherwise the rejection would come while
  // nothing handles it.
  const outcome = expect(orders(OLD)).rejects.toMatchObject({ status: 401 });
  await vi.advanceTimersByTimeAsync(5999);
  expect(aborted?.aborted).toBe(false);
  await vi.advanceTimersByTimeAsync(1);
  await outcome;
  expect(session()).toEqual(['anna', OLD]);
});

test.each([
  ['{"detail":"X"}', { detail: 'X' }],
  ['Bad gateway', 'Bad gateway'],
  ['', ''],
])('the error body %j is read as %j', async (body, detail) => {
  stubService({ 'GET /orders': () => new Response(body, { status: 502 }) });
  await expect(orders(OLD)).rejects.toEqual({ status: 502, detail });
});
