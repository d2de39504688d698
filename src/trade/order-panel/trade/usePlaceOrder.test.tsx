// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { questionStore } from '#core/stores/questionStore';
import { toast, toastStore } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { OrderRequest } from '#records/trading';
import { type PlaceOrder, usePlaceOrder } from './usePlaceOrder';

/**
 * A market order skips the look-up of waiting orders, so it reaches the service without a
 * question.
 */
const market: OrderRequest = {
  pair: 'BTCUSDT',
  exchange: 'bybit',
  source: 'MANUAL',
  direction: 'long',
  type: 'market',
  qty: '0.1',
  price: null,
  leverage: 5,
  sl_price: '70000',
  tp_price: null,
};
/**
 * The limit type is what starts the look-up, and with it the question.
 */
const limit: OrderRequest = { ...market, type: 'limit', price: '80000' };

let placing: PlaceOrder;
/**
 * Filled by the stubbed service with the operations that it received. A test that stubs again
 * replaces the list, so `sent` then counts from that point.
 */
let requests: string[];

function Panel() {
  placing = usePlaceOrder(() => {});
  return null;
}

/**
 * Advances the fake clock inside `act`, so that state changes made by timers and promises are
 * rendered before the next check.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
/** Starts to place an order, without waiting for its outcome. */
const begin = (...order: Parameters<PlaceOrder['place']>) =>
  act(async () => {
    // The promise is deliberately not returned: `act` would wait for it, and it may depend on
    // timers or an answer that the test has yet to give.
    placing.place(...order);
  });
/**
 * Answers the open question with yes, then lets a second pass for the repeated look-up and the
 * sending. Throws if there is no question, so a test can't pass by mistake.
 */
async function agree(): Promise<void> {
  const { asked } = questionStore.getState();
  if (!asked) throw new Error('There is no question');
  asked.answer(true);
  await pass(1_000);
}
const sent = () => requests.filter((operation) => operation === 'POST /trade/place').length;

beforeEach(async () => {
  vi.useFakeTimers();
  requests = stubService({
    'GET /orders?status=pending&pair=BTCUSDT&limit=100': async () => {
      // The delay leaves a window in which a test can cancel, sign out or sleep during the
      // look-up.
      await new Promise((resolve) => setTimeout(resolve, 300));
      return { data: [], cursor_next: null };
    },
    'POST /trade/place': () => ({}),
  });
  signInAs('ana');
  await draw(<Panel />);
});

afterEach(async () => {
  await clearPage();
  // Lets leftover timers run out while the clock is still fake, before the shared stores are
  // cleared for the next test.
  await pass(70_000);
  toast.clear();
  authStore.getState().clear();
  queryClient.clear();
  vi.useRealTimers();
});

test('an order right after the last one has to wait a moment, and is then sent', async () => {
  await act(() => placing.place(market, 'a'));
  await pass(100);
  // The order is the same but its id is new, so it isn't the id that makes it wait.
  expect(placing.mustWait(market)).toBe(true);
  expect(await act(() => placing.place(market, 'b'))).toBe(false);
  // A second later the same order is accepted, which makes two requests: 'a' and 'c'.
  await pass(1_000);
  expect(await act(() => placing.place(market, 'c'))).toBe(true);
  await pass(100);
  expect(sent()).toBe(2);
});

test('an order that is cancelled while waiting ones are looked up is not sent', async () => {
  const order = new AbortController();
  await begin(limit, 'a', order.signal);
  // 100 of the look-up's 300 ms, so the cancellation falls in the middle of it.
  await pass(100);
  expect(placing.isChecking).toBe(true);
  order.abort();
  await pass(1_000);
  expect([sent(), placing.isChecking]).toEqual([0, false]);
  // A second order goes through, which proves that the cancelled one has released the hook.
  await begin(limit, 'b');
  await pass(1_000);
  expect(sent()).toBe(1);
});

/** Places a limit order where another one waits. */
async function askToReplace(calledOff?: AbortSignal): Promise<void> {
  // One waiting order is enough to bring up the question. It has the pair and exchange of the new
  // order.
  requests = stubService({
    'GET /orders?status=pending&pair=BTCUSDT&limit=100': () => ({
      data: [{ id: 'o1', type: 'limit', pair: 'BTCUSDT', exchange: 'bybit', source: 'MANUAL' }],
      cursor_next: null,
    }),
    'POST /trade/place': () => ({}),
  });
  await begin(limit, 'a', calledOff);
  await pass(1_000);
}

test('the question about waiting orders closes when its order is cancelled', async () => {
  const order = new AbortController();
  await askToReplace(order.signal);
  expect(questionStore.getState().asked).not.toBeNull();
  // Aborting must close the question by itself, with no answer from the user, and end the checking
  // state.
  await act(async () => order.abort());
  expect([questionStore.getState().asked, placing.isChecking, sent()]).toEqual([null, false, 0]);
});

// The age of the press is judged by the clock once the user agrees. A minute is within the limit,
// but an hour isn't, even though the waiting order is still there.
test.each([
  ['a minute later', 60_000, 1],
  ['after a sleep', 3_600_000, 0],
])('a yes to the question about waiting orders, %s (%i ms), sends %i orders', async (_, ms, orders) => {
  await askToReplace();
  vi.setSystemTime(Date.now() + ms);
  await agree();
  expect(sent()).toBe(orders);
});

// After a yes the waiting orders are looked up again, and the new one is sent if those that the
// user was asked about still wait. An empty list and a failed request both stop it, each with its
// own message.
test.each([
  ['has traded', () => ({ data: [], cursor_next: null }), 'orderPanel.replacedIsGone'],
  ['can’t be looked up any more', () => Promise.reject(new TypeError('Failed to fetch')), 'confirmDanger.notKnown'],
] as const)('no order is sent if the one that it was to replace %s when the user agrees', async (_, answer, told) => {
  await askToReplace();
  // Replaced while the question is open, so the first look-up found an order and the second
  // doesn't.
  requests = stubService({
    'GET /orders?status=pending&pair=BTCUSDT&limit=100': answer,
    'POST /trade/place': () => ({}),
  });
  await agree();
  // Long enough for the failing request to come to its end, including the limit on waiting for it.
  await pass(10_000);
  expect(sent()).toBe(0);
  expect(toastStore.getState().toasts.map(({ message }) => message)).toEqual([translate(told)]);
});

test('an order that is sent after its panel has closed leaves no permanent notice', async () => {
  await begin(limit, 'a');
  // The panel goes away during the look-up, but the order carries on without it.
  await clearPage();
  await pass(1_000);
  expect(sent()).toBe(1);
  // A duration of 0 marks a notice that stays until the panel removes it, and here there is no
  // panel left to do so.
  expect(toastStore.getState().toasts.map(({ durationMs }) => durationMs)).not.toContain(0);
});

// Three things that can happen between the press and the answer. Each must stop the order silently
// and leave the hook free again.
test.each([
  ['its user has signed out', () => authStore.getState().clear()],
  ['somebody else has signed in', () => signInAs('budi')],
  ['the device has slept', () => vi.setSystemTime(Date.now() + 3_600_000)],
])('a limit order is not sent if %s while waiting ones are looked up', async (_, happen) => {
  await begin(limit, 'a');
  await pass(100);
  await act(async () => happen());
  await pass(10_000);
  expect([sent(), placing.isChecking]).toEqual([0, false]);
});

test('a limit order asks first if the request for waiting ones gets no answer, since it may replace some', async () => {
  // The promise never settles, so it takes the hook's own time limit to end the look-up.
  vi.stubGlobal('fetch', (url: string) => {
    requests.push(url.endsWith('/trade/place') ? 'POST /trade/place' : url);
    return new Promise(() => {});
  });
  await begin(limit, 'a');
  // Past the 8 seconds that the look-up may take. The result is unknown, which must not be treated
  // as no waiting orders.
  await pass(9_000);
  expect(questionStore.getState().asked?.question.consequences).toContain('Order limit yang menunggu gagal dicek.');
  expect(sent()).toBe(0);
  // There is no list to compare with this time, so a yes sends the order without a second look-up.
  await agree();
  expect(sent()).toBe(1);
});
