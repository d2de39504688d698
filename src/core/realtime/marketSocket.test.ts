// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stubWebSocket } from './fakeWebSocket';
import { getMarketSocket, subscribeMarketChannel } from './marketSocket';

/**
 * One socket and one count of holders serve all tests here, so a test has to release each channel
 * that it acquires, or the next one would find it still held.
 */
const { acquireChannel, status, start } = getMarketSocket();
const BTC = 'ticker.bybit.BTCUSDT';
const ETH = 'ticker.bybit.ETHUSDT';
const subscribe = (channel: string) => ({ type: 'subscribe', channel });
const unsubscribe = (channel: string) => ({ type: 'unsubscribe', channel });

let service: ReturnType<typeof stubWebSocket>;
let stop = () => {};

beforeEach(async () => {
  vi.useFakeTimers();
  service = stubWebSocket();
  stop = start();
  // `start` connects from a timer of 0 ms and then awaits the address. This runs both, so that
  // `service.latest()` finds a socket.
  await vi.advanceTimersByTimeAsync(0);
});

afterEach(() => {
  stop();
  vi.useRealTimers();
});

test('a channel with two holders is subscribed once, and released with the last of them', () => {
  const first = acquireChannel(BTC);
  const { said } = service.latest();
  service.latest().open();
  expect(said).toEqual([subscribe(BTC)]);

  const second = acquireChannel(BTC);
  first();
  // A second call of the same release must not count. Otherwise the holders would go from 2 to 0,
  // and the channel would end while `second` still needs it.
  first();
  expect(said).toHaveLength(1);
  second();
  expect(said).toEqual([subscribe(BTC), unsubscribe(BTC)]);
});

test('after a lost connection only the channels that are still held are subscribed again', async () => {
  service.latest().open();
  const releases = [acquireChannel(BTC), acquireChannel(ETH)];
  service.latest().end(1006);
  expect(status.getState().state).toBe('closed');
  releases[0]?.();
  // The first pause is 1,000 ms times 0.8 to 1.2, so 1,200 ms covers the longest.
  await vi.advanceTimersByTimeAsync(1200);
  service.latest().open();
  expect(service.latest().said).toEqual([subscribe(ETH)]);
  releases[1]?.();
});

test('a subscriber gets the frames of its own channel, even if another one fails', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard = vi.fn();
  // Added first, so it also runs first: its error must not keep the frame from `heard`.
  const leaveFailing = subscribeMarketChannel(BTC, () => {
    throw new Error('cannot draw this');
  });
  const leave = subscribeMarketChannel(BTC, heard);
  service.latest().open();
  const frame = { type: 'ticker.update', channel: BTC };
  for (const data of [{ ...frame, channel: ETH }, 'no json', 'null', '[]', { type: 'ping' }, frame])
    service.latest().receive(data);
  leave();
  service.latest().receive(frame);
  leaveFailing();
  expect(heard.mock.calls).toEqual([[frame]]);
  // One error for the frame that both handlers get, and one for the frame after `leave`, when only
  // the failing handler is left.
  expect(logged).toHaveBeenCalledTimes(2);
  expect(service.latest().said).toContainEqual({ type: 'pong' });
});

test('a connection stays while messages of the service arrive', async () => {
  service.latest().open();
  for (let minutes = 0; minutes < 5; minutes++) {
    await vi.advanceTimersByTimeAsync(40_000);
    // The message has to come before the event: 40 seconds of silence are more than the one missed
    // ping that a visible page allows.
    service.latest().receive({ type: 'ping' });
    document.dispatchEvent(new Event('visibilitychange'));
  }
  expect(service.sockets).toHaveLength(1);
});

const showPage = () => document.dispatchEvent(new Event('visibilitychange'));
const changeNetwork = () => window.dispatchEvent(new Event('online'));

test.each([
  ['for two pings', 56_000, () => {}],
  ['for one ping, when somebody looks at the page', 26_000, showPage],
  ['since the network has changed', 0, changeNetwork],
])('a connection that is silent %s is replaced, and its late messages are ignored', async (_, silence, event) => {
  const heard = vi.fn();
  const leave = subscribeMarketChannel(BTC, heard);
  const dead = service.latest();
  dead.open();
  await vi.advanceTimersByTimeAsync(silence);
  event();
  // Only the first case waits out a pause. The two events replace the pending timer with one of 0
  // ms, so they connect at once.
  await vi.advanceTimersByTimeAsync(1200);
  service.latest().open();
  dead.receive({ type: 'ticker.update', channel: BTC });
  await vi.advanceTimersByTimeAsync(1200);
  expect([service.sockets.length, service.living().length, status.getState().state]).toEqual([2, 1, 'open']);
  expect(service.latest().said).toEqual([subscribe(BTC)]);
  expect(heard).not.toHaveBeenCalled();
  leave();
});

test('a client that the service refuses for good does not reconnect until it is started again', async () => {
  service.latest().open();
  // The reason decides here, not the code 1008.
  service.latest().end(1008, 'rate_exceeded');
  window.dispatchEvent(new Event('online'));
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(120_000);
  expect([status.getState().state, service.sockets.length]).toEqual(['error', 1]);
  stop();
  // Assigned again so that `afterEach` ends this run and not the earlier one.
  stop = start();
  await vi.advanceTimersByTimeAsync(0);
  expect(service.living()).toHaveLength(1);
});
