// @vitest-environment happy-dom
import { QueryObserver } from '@tanstack/react-query';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { callService } from '#core/api/callService';
import { stubService } from '#core/http/stubService';
import { defineQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import { signInAs } from '#core/session/fakeSession';
import { stubWebSocket } from './fakeWebSocket';
import { getPrivateSocket } from './privateSocket';
import { realtimeInvalidator } from './realtimeInvalidator';

/**
 * Checks which cached queries become outdated or are fetched again when events arrive on the
 * user's socket, when that socket reopens, and while the page is hidden. The outer setup signs a
 * user in, starts the connection on a stubbed WebSocket and caches an answer for each key below,
 * so that a test can read off which of them were marked. The nested group empties the cache again,
 * observes positions and answers each request by hand. Time passes on fake timers throughout.
 */
const KEYS = [
  ['positions', 'bybit', null],
  ['orders', 'pending', null, null],
  ['pnl', 'today'],
  ['pnl', 'month'],
  ['notifications', 'inbox', 2],
  ['alerts', 'list', null],
  ['zone-watch', null],
  ['zones', 'list', null],
  ['journal', 'summary', 'daily'],
  ['profile', 'user'],
];

let service: ReturnType<typeof stubWebSocket>;
let stop = () => {};
let leave = () => {};

beforeEach(async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  service = stubWebSocket();
  signInAs('anna');
  stop = getPrivateSocket().start();
  leave = realtimeInvalidator();
  // The address of the socket is worked out asynchronously, so pending promises have to run before
  // latest() has a socket to return.
  await vi.advanceTimersByTimeAsync(0);
  for (const key of KEYS) queryClient.setQueryData(key, 'answer');
});

afterEach(() => {
  leave();
  stop();
  queryClient.clear();
  vi.useRealTimers();
});

/**
 * Names each marked key by its first two parts. A null part joins as an empty string, so
 * ['zone-watch', null] becomes 'zone-watch ' with a space at the end.
 */
const stale = () =>
  KEYS.filter((key) => queryClient.getQueryState(key)?.isInvalidated).map((key) => key.slice(0, 2).join(' '));

test.each([
  ['trade.lifecycle.closed', ['positions bybit', 'orders pending', 'pnl today']],
  ['alert.fired', ['notifications inbox', 'alerts list', 'zone-watch ', 'zones list']],
  ['bot.started', []],
  [undefined, []],
])('the event %s marks as outdated what it may have changed, and nothing else', (type, expected) => {
  service.latest().receive({ type });
  expect(stale()).toEqual(expected);
});

test('events are logged only if the address asks for it', () => {
  // The connection logs to the same console, so calls are picked by the invalidator's tag.
  const traces = () => vi.mocked(console.info).mock.calls.filter(([first]) => first === '[realtime-invalidate]');
  service.latest().receive({ type: 'alert.fired' });
  expect(traces()).toEqual([]);
  window.history.replaceState(null, '', '?debug=ws');
  // This type has no entry in the map, so it leaves no trace even with debug=ws.
  service.latest().receive({ type: 'unheard.of' });
  service.latest().receive({ type: 'trade.lifecycle.closed' });
  expect(traces().map((trace) => trace.join(' '))).toEqual([
    '[realtime-invalidate] trade.lifecycle.closed → invalidate: positions, orders, pnl:today',
  ]);
});

describe('with positions on screen', () => {
  /** The requests for positions, each with the function that answers it. */
  let requests: { readonly signal: AbortSignal | null | undefined; answer(rows: string[]): void }[];
  let close = () => {};
  const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  const shown = () => queryClient.getQueryData(positions.queryKey);
  const positions = defineQuery<readonly unknown[]>({
    key: ['positions'],
    fetch: (token) => callService('GET /positions', { token, query: {} }),
  });

  beforeEach(async () => {
    // The outer setup has already cached answers for KEYS. Without them, stale() can report just
    // what a test of this group stores itself.
    queryClient.clear();
    requests = [];
    stubService({
      'GET /positions': ({ signal }) =>
        new Promise((resolve, reject) => {
          // An aborted request has to reject, as a real fetch does, or its promise would stay
          // pending.
          signal?.addEventListener('abort', () => reject(signal.reason));
          requests.push({ signal, answer: resolve });
        }),
    });
    const observer = new QueryObserver(queryClient, positions);
    close = observer.subscribe(() => {});
    await pass(0);
  });

  afterEach(() => close());

  test('a burst of events leads to two requests, and cancels an earlier one', async () => {
    for (let i = 0; i < 100; i++) {
      service.latest().receive({ type: 'trade.lifecycle.filled' });
      await pass(2);
    }
    // The events span 200 ms. The request made on mounting was cancelled, and the second one may
    // have begun before the last event. Its answer can therefore lack a change, which is why a
    // third request has to follow.
    expect(requests.map(({ signal }) => signal?.aborted)).toEqual([true, false]);
    requests[1]?.answer(['old']);
    await pass(300);
    expect(requests).toHaveLength(3);
    requests[2]?.answer(['old', 'new']);
    await pass(60_000);
    expect(shown()).toEqual(['old', 'new']);
    expect(requests).toHaveLength(3);
  });

  test('a change is shown even if a request for it hangs', async () => {
    requests[0]?.answer([]);
    await pass(0);
    service.latest().receive({ type: 'trade.lifecycle.filled' });
    await pass(2000);
    // The first request was already answered, so it is not aborted. The second one never got an
    // answer and gives way to a third within 2 seconds.
    expect(requests.map(({ signal }) => signal?.aborted)).toEqual([false, true, false]);
    requests[2]?.answer(['new']);
    await pass(0);
    expect(shown()).toEqual(['new']);
  });

  test('after a lost connection, everything that may have changed is refetched once', async () => {
    service.latest().open();
    requests[0]?.answer([]);
    // The socket opened within SLOW_MS of the start, so the invalidator trusts the first answers
    // and refetches nothing.
    await pass(1000);
    expect(requests, 'the page has just asked').toHaveLength(1);
    const reports = ['journal', 'summary', 'daily'];
    queryClient.setQueryData(reports, 'of before');
    service.latest().end(1006);
    await pass(1200);
    expect(requests).toHaveLength(1);
    service.latest().open();
    await pass(200);
    requests[1]?.answer(['missed']);
    await pass(1000);
    expect(shown()).toEqual(['missed']);
    expect(requests).toHaveLength(2);
    // Positions are refetched without delay, but the reports wait a random 2 to 10 seconds. By now
    // 200 + 1000 + 10,000 = 11,200 ms have passed since the reopening, so even the longest delay
    // is over.
    await pass(10_000);
    expect(queryClient.getQueryState(reports)?.isInvalidated).toBe(true);
  });

  test('after a slow first connection, only positions and orders are refetched', async () => {
    requests[0]?.answer([]);
    queryClient.setQueryData(['pnl', 'today'], 'answer');
    // Longer than SLOW_MS, so this first opening does refetch, though just the urgent keys. The
    // cached 'pnl today' would be marked within 10 seconds if all keys were taken, as they are
    // after a lost connection.
    await pass(3_000);
    service.latest().open();
    await pass(200);
    requests[1]?.answer(['missed']);
    await pass(10_000);
    expect(shown()).toEqual(['missed']);
    expect(requests).toHaveLength(2);
    expect(stale()).toEqual([]);
  });

  test('a page that nobody looks at requests nothing until the user comes back', async () => {
    requests[0]?.answer([]);
    const look = vi.spyOn(document, 'visibilityState', 'get');
    const turn = (to: DocumentVisibilityState) => {
      look.mockReturnValue(to);
      // Changing the mocked value notifies nobody, so the event has to be sent as well.
      document.dispatchEvent(new Event('visibilitychange'));
    };
    turn('hidden');
    await pass(31_000);
    service.latest().receive({ type: 'trade.lifecycle.filled' });
    service.latest().end(1006);
    await pass(1200);
    service.latest().open();
    await pass(60_000);
    expect(requests).toHaveLength(1);
    turn('visible');
    await pass(0);
    requests[1]?.answer(['new']);
    await pass(0);
    expect(shown()).toEqual(['new']);
  });
});
