// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { queryClient } from '#core/query/queryClient';
import { signInAs } from '#core/session/fakeSession';
import { stubWebSocket } from './fakeWebSocket';
import { getPrivateSocket } from './privateSocket';
import { realtimeInvalidator } from './realtimeInvalidator';

const KEYS = [
  ['positions', 'bybit', null],
  ['orders', 'pending', null, null],
  ['pnl', 'today'],
  ['pnl', 'month'],
  ['notifications', 'inbox', 2],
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
  await vi.advanceTimersByTimeAsync(0);
  for (const key of KEYS) queryClient.setQueryData(key, 'answer');
});

afterEach(() => {
  leave();
  stop();
  queryClient.clear();
  vi.useRealTimers();
});

const stale = () =>
  KEYS.filter((key) => queryClient.getQueryState(key)?.isInvalidated).map((key) => key.slice(0, 2).join(' '));

test.each([
  ['trade.lifecycle.closed', ['positions bybit', 'orders pending', 'pnl today']],
  ['alert.fired', ['notifications inbox']],
  ['bot.started', []],
  [undefined, []],
])('the event %s makes stale what it may have changed, and nothing else', (type, expected) => {
  service.latest().receive({ type });
  expect(stale()).toEqual(expected);
});

test('events are traced only where the address asks for it', () => {
  const traces = () => vi.mocked(console.info).mock.calls.filter(([first]) => first === '[realtime-invalidate]');
  service.latest().receive({ type: 'alert.fired' });
  expect(traces()).toEqual([]);
  window.history.replaceState(null, '', '?debug=ws');
  service.latest().receive({ type: 'unheard.of' });
  service.latest().receive({ type: 'trade.lifecycle.closed' });
  expect(traces().map((trace) => trace.join(' '))).toEqual([
    '[realtime-invalidate] trade.lifecycle.closed → invalidate: positions, orders, pnl:today',
  ]);
});
