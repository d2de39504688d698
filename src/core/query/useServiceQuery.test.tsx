// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { preferredExchange } from '#core/data/preferredExchange';
import { profileQuery } from '#core/data/profile';
import { systemInfoQuery } from '#core/data/system';
import { positionsQuery } from '#core/data/trading/positions';
import { tradingAccess } from '#core/data/tradingAccess';
import { stubService } from '#core/http/stubService';
import { getPrivateSocket } from '#core/realtime/privateSocket';
import type { SocketState } from '#core/realtime/ReconnectingSocket';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { defineQuery } from './defineQuery';
import { useLiveValue } from './liveValue';
import { queryClient } from './queryClient';
import { useServiceQueries, useServiceQuery } from './useServiceQuery';

/** Connects this tab to the socket that reports changes, or disconnects it. */
const setSocket = (state: SocketState) => getPrivateSocket().status.setState({ state });
/**
 * Moves the fake clock inside `act`, so that renders caused by answers and polls are done before
 * the test goes on.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(async () => {
  // The page goes first: `resetQueries` refetches queries that are still in use, and signing out
  // would make mounted components react. Real timers come back last, when nothing is left to wait
  // for.
  await clearPage();
  authStore.getState().clear();
  setSocket('closed');
  queryClient.resetQueries();
  vi.useRealTimers();
});

/** An administrator, who may trade without an exchange key. */
const ADMINISTRATOR = {
  'GET /profile': () => ({ role: 'admin' }),
  'GET /profile/api-credentials': () => ({ items: [] }),
};

/**
 * Draws nothing. It only keeps the query in use, so that its gate and its polling are at work.
 */
function Positions() {
  useServiceQuery(positionsQuery());
  return null;
}

/** Each value of `tradingAccess` that was on screen, in order. */
const access: string[] = [];

function Access() {
  const now = useLiveValue(tradingAccess);
  // Renders that repeat the last value leave no entry, so the list holds just the changes.
  if (access.at(-1) !== now) access.push(now);
  return null;
}

// In the rows, null stands for a read that fails with status 500. As long as one needed answer is
// missing the value must stay 'unknown', because 'none' would send a trader who has a key to
// connect one.
test.each([
  ['a trader with a key', { role: 'user' }, { items: [{ exchange: 'bybit' }] }, ['unknown', 'ready']],
  ['a user without a key', { role: 'user' }, { items: [] }, ['unknown', 'none']],
  ['an administrator without a key', { role: 'admin' }, { items: [] }, ['unknown', 'ready']],
  ['a trader whose keys cannot be read', { role: 'user' }, null, ['unknown']],
  ['a user whose profile cannot be read', null, { items: [] }, ['unknown']],
])('nobody is told to connect a key before it is known that they have none: %s', async (_, profile, keys, expected) => {
  // A function rather than one shared response, because the body of a `Response` can be read only
  // once and failed reads may be repeated.
  const failed = () => Response.json('', { status: 500 });
  stubService({ 'GET /profile': () => profile ?? failed(), 'GET /profile/api-credentials': () => keys ?? failed() });
  // The list is shared by all rows and has to be emptied before drawing.
  access.length = 0;
  signInAs('ana');
  await draw(<Access />);
  await pass(4_000);
  expect(access).toEqual(expected);
});

const key = { items: [{ exchange: 'bybit' }] };

// A key is enough even if the profile can't be read, and the role of administrator is enough
// without a key.
test.each([
  ['a trader with a key', { role: 'user' }, key, true],
  ['a user without a key', { role: 'user' }, { items: [] }, false],
  ['an administrator without a key', { role: 'admin' }, { items: [] }, true],
  ['a trader whose profile cannot be read', null, key, true],
])('positions are requested only with an exchange to trade on: %s', async (_, profile, credentials, expected) => {
  const failed = () => Response.json('', { status: 500 });
  const asked = stubService({
    'GET /profile': () => profile ?? failed(),
    'GET /profile/api-credentials': () => credentials,
    'GET /positions': () => [],
    'GET /system/info': () => ({}),
  });
  // Drawn before anyone has signed in, to show that the closed gate holds back the profile request
  // too. The sign-in then has to open it for a component that is already on screen.
  await draw(<Positions />);
  expect(asked).not.toContain('GET /profile');

  act(() => signInAs('ana'));
  await pass(4_000);
  expect(asked.includes('GET /positions')).toBe(expected);
});

test('a trader whose keys could not be read gets positions as soon as they can be', async () => {
  // The stub reads this flag at each request, so flipping it later changes the next answers.
  let isDown = true;
  const asked = stubService({
    'GET /profile': () => ({ role: 'user' }),
    'GET /profile/api-credentials': () => (isDown ? Response.json('', { status: 502 }) : key),
    'GET /positions': () => [],
    'GET /system/info': () => ({}),
  });
  signInAs('ana');
  await draw(<Positions />);
  await pass(10_000);
  expect(asked).not.toContain('GET /positions');
  isDown = false;
  // Nothing is drawn again or invalidated here. The keys have to be asked for again without help,
  // and the positions must follow from that.
  await pass(20_000);
  expect(asked).toContain('GET /positions');
});

test('positions are polled less often while this tab gets events about changes', async () => {
  let realtime = false;
  const asked = stubService({
    ...ADMINISTRATOR,
    'GET /positions': () => [],
    'GET /system/info': () => ({ realtime_sync_enabled: realtime }),
  });
  const countIn = async (ms: number) => {
    // Emptied in place, because the stub goes on adding to this same array. The count then covers
    // only the time that passes here.
    asked.length = 0;
    await pass(ms);
    return asked.filter((operation) => operation === 'GET /positions').length;
  };
  signInAs('ana');
  await draw(<Positions />);
  await pass(100);
  // Six requests in 30 seconds mean one every 5 seconds or so, the pace without events.
  expect(await countIn(30_000)).toBeGreaterThanOrEqual(6);

  realtime = true;
  // The stub's new flag has no effect until the system info is read again.
  await act(() => queryClient.invalidateQueries({ queryKey: ['system', 'info'] }));
  await pass(100);
  // The service now offers events, but the socket is not open, so this tab would miss them and
  // must keep the fast pace.
  expect(await countIn(30_000), 'nobody tells this tab').toBeGreaterThanOrEqual(6);
  act(() => setSocket('open'));
  // Both conditions hold now. At most three requests in a minute are about 20 seconds apart,
  // instead of the twelve or more that the fast pace would bring.
  expect(await countIn(60_000)).toBeLessThanOrEqual(3);
  act(() => setSocket('closed'));
  expect(await countIn(30_000)).toBeGreaterThanOrEqual(6);
});

test('a trader who comes back to the page sees positions that are at most 5 seconds old', async () => {
  const asked = stubService({
    ...ADMINISTRATOR,
    'GET /positions': () => [],
    'GET /system/info': () => ({ realtime_sync_enabled: true }),
  });
  signInAs('ana');
  // With events on, polls are rare, so they don't renew the positions between the two returns and
  // hide what the focus does.
  setSocket('open');
  await draw(<Positions />);
  await queryClient.invalidateQueries({ queryKey: ['system', 'info'] });
  await pass(1_000);
  const comeBack = async () => {
    asked.length = 0;
    window.dispatchEvent(new Event('focus'));
    // Long enough for the stub to be asked, and short enough to leave the regular polls out of the
    // count.
    await pass(10);
    return asked.filter((operation) => operation === 'GET /positions');
  };
  // The positions are about a second old and need no refetch. After 6 more seconds they are past
  // the limit, and coming back asks exactly once.
  expect(await comeBack()).toEqual([]);
  await pass(6_000);
  expect(await comeBack()).toHaveLength(1);
});

test('a request that fails while the page is hidden is retried when it is shown', async () => {
  let works = false;
  const asked = stubService({ 'GET /system/info': () => (works ? {} : Response.json('', { status: 500 })) });
  const isHidden = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  // `staleTime: 0` forces a request even if an earlier answer is still in the cache.
  const info = queryClient.fetchQuery({ ...systemInfoQuery(), staleTime: 0 });
  // A whole minute passes with a single try: the retry waits for the page to be shown, not just
  // for its delay.
  await pass(60_000);
  const triesWhileHidden = asked.length;
  works = true;
  isHidden.mockReturnValue('visible');
  // Changing the mocked property alone tells nobody; the event is what lets the waiting retry go
  // on.
  document.dispatchEvent(new Event('visibilitychange'));
  await pass(10);
  expect([triesWhileHidden, asked.length]).toEqual([1, 2]);
  await expect(info).resolves.toEqual({});
});

test('a read without an answer times out and is retried once', async () => {
  const asked = stubService({
    'GET /system/info': ({ signal }) =>
      new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
  });
  // The `catch` is attached right away, because the query fails while the clock is being moved,
  // before the test awaits it.
  const info = queryClient.fetchQuery({ ...systemInfoQuery(), staleTime: 0 }).catch(({ name }) => name);
  // Has to cover two full timeouts and the pause between them.
  await pass(65_000);
  expect(await info).toBe('TimeoutError');
  expect(asked).toHaveLength(2);
});

test.each([
  [403, 1],
  [500, 4],
])('a query decides which failures are retried: status %i leads to %i requests', async (status, times) => {
  const fetch = vi.fn(() => Promise.reject({ status, detail: '' }));
  // `failures` is 0 at the first failure. Status 500 is retried at 0, 1 and 2 and given up at 3,
  // which makes four requests; 403 is never retried.
  const retry = (failures: number, error: unknown) => failures < 3 && JSON.stringify(error).includes('500');
  // The status is part of the key, so the two cases don't share a cache entry.
  queryClient.fetchQuery(defineQuery({ key: ['summary', status], fetch, gate: 'none', retry })).catch(() => {});
  await pass(60_000);
  expect(fetch).toHaveBeenCalledTimes(times);
});

const tickers = vi.fn(async () => []);
const unknown = vi.fn(async () => []);

function Chart({ symbol }: { readonly symbol: string | null }) {
  useServiceQuery(defineQuery({ key: ['t'], fetch: tickers, gate: 'none', poll: 1_000 }));
  // Without a symbol, `fetch` is null: the query exists, but neither its first load nor its poll
  // may run.
  useServiceQuery(defineQuery({ key: ['u', symbol], fetch: symbol ? unknown : null, gate: 'none', poll: 1_000 }));
  return null;
}

test('polls pause while the page is hidden, and begin only once there is something to ask for', async () => {
  const isHidden = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  await draw(<Chart symbol={null} />);
  await pass(5_500);
  // The first load happens even on a hidden page. The five polls that would follow in 5.5 seconds
  // do not.
  expect([tickers, unknown].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  isHidden.mockReturnValue('visible');
  await pass(1_000);
  expect(tickers.mock.calls.length).toBeGreaterThan(1);
  expect(unknown).not.toHaveBeenCalled();
});

test('a failing query is polled less and less often, until it is answered', async () => {
  let isDown = true;
  const asked = stubService({
    ...ADMINISTRATOR,
    'GET /positions': () => (isDown ? Response.json('', { status: 503 }) : []),
    'GET /system/info': () => ({}),
  });
  const countIn = async (ms: number) => {
    asked.length = 0;
    await pass(ms);
    return asked.filter((operation) => operation === 'GET /positions').length;
  };
  signInAs('ana');
  await draw(<Positions />);
  // The healthy pace brings at least six requests in 30 seconds, so twelve in this minute. The
  // limit for the next two minutes is lower still, which shows that the gaps keep growing.
  expect(await countIn(60_000)).toBeLessThan(8);
  expect(await countIn(120_000)).toBeLessThan(4);
  isDown = false;
  // The next poll may be a long way off by now, so it gets a minute to find the service working.
  // After that the normal pace must be back.
  await pass(60_000);
  expect(await countIn(30_000)).toBeGreaterThan(5);
});

const drawn = vi.fn();

/**
 * Takes the exchange only. Used directly in `map`, `positionsQuery` would be handed the index as
 * well.
 */
const positionsOn = (exchange: string) => positionsQuery(exchange);

function PositionsOn({ exchanges }: { readonly exchanges: readonly string[] }) {
  // An entry is undefined until its query has an answer. The results keep the order of
  // `exchanges`, whichever answer comes first.
  drawn(useServiceQueries(exchanges.map(positionsOn)).map(({ data }) => data?.[0]?.id));
  return null;
}

test('several queries run side by side, each behind its gate', async () => {
  stubService({
    ...ADMINISTRATOR,
    'GET /system/info': () => ({}),
    'GET /positions?exchange=okx': () => [{ id: 'on okx' }],
    'GET /positions?exchange=bybit': () => [{ id: 'on bybit' }],
  });
  await draw(<PositionsOn exchanges={['okx', 'bybit']} />);
  await pass(1_000);
  expect(drawn).toHaveBeenLastCalledWith([undefined, undefined]);
  act(() => signInAs('ana'));
  await pass(2_000);
  expect(drawn).toHaveBeenLastCalledWith(['on okx', 'on bybit']);
});

function AllowedAddress() {
  // The component reads one field, so a change in the rest of the answer is no reason to render.
  drawn(useServiceQuery(systemInfoQuery(), { poll: 1_000, select: ({ whitelist_ip }) => whitelist_ip }).data);
  return null;
}

test('a component renders again only for what it reads of the result', async () => {
  const asked = stubService({
    'GET /system/info': () => ({ whitelist_ip: '10.0.0.1', require_2fa: asked.length > 3 }),
  });
  await draw(<AllowedAddress />);
  await pass(1_500);
  expect(drawn).toHaveBeenLastCalledWith('10.0.0.1');
  drawn.mockClear();
  await pass(10_000);
  // Proves that polling went on; without it, a stopped poll would also explain why nothing was
  // drawn.
  expect(asked.length).toBeGreaterThan(9);
  expect(drawn).not.toHaveBeenCalled();
});

test('a late answer does not reach the next user', async () => {
  stubService({
    async 'GET /profile'() {
      // Read when the request arrives, not when it is answered, so each answer carries the address
      // of the user who asked.
      const email = authStore.getState().user?.email;
      await new Promise((resolve) => setTimeout(resolve, 100));
      return { email };
    },
  });
  signInAs('ana');
  const profile = queryClient.fetchQuery(profileQuery());
  // Half of the 100 ms that an answer takes: the first user's request is still under way when the
  // second signs in.
  await pass(50);
  signInAs('budi');
  await pass(5_000);
  // The promise began under the first user but resolves with the second user's data, so the late
  // answer was dropped and the profile asked for again.
  expect(await profile).toEqual({ email: 'budi@corvane.test' });
});

// The rows go down the order of choice: the preference beats the default of the service, the
// default beats the first in the list, and the first is taken if none is marked.
test.each([
  ['okx', { preferred_exchange: 'okx' }, [{ id: 'bybit', is_default: true }]],
  ['bybit', { preferred_exchange: null }, [{ id: 'okx' }, { id: 'bybit', is_default: true }]],
  ['okx', { preferred_exchange: null }, [{ id: 'okx' }]],
  ['', {}, []],
])(
  'a screen starts on the exchange that the user prefers, or else on one that the service offers: "%s"',
  async (expected, profile, exchanges) => {
    stubService({ 'GET /profile': () => profile, 'GET /markets/exchanges': () => exchanges });
    signInAs('ana');
    // The empty listener keeps the value in use while the answers arrive, until `leave` ends it.
    const leave = preferredExchange.subscribe(() => {});
    queryClient.invalidateQueries();
    await pass(10);
    expect(preferredExchange.read()).toBe(expected);
    leave();
  },
);
