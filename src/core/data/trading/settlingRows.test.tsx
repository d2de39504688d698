// @vitest-environment happy-dom
import { QueryObserver } from '@tanstack/react-query';
import { act } from 'react';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { clearPage, draw } from '#base/draw';
import { botSummaryQuery } from '#core/data/botControl';
import { allTickersQuery, tickerQuery } from '#core/data/market';
import { stubService } from '#core/http/stubService';
import { queryClient } from '#core/query/queryClient';
import { runMutation } from '#core/query/runMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { pairConflictStore } from '#core/stores/pairConflictStore';
import { reauthDialogStore } from '#core/stores/reauthDialogStore';
import { toast, toastStore } from '#core/stores/toastStore';
import { samplePosition } from '#records/samplePosition';
import type { Order, Position } from '#records/trading';
import { closePositionMutation } from './closePositionMutation';
import { ordersQuery } from './orders';
import { type NewOrder, placeTradeMutation } from './placeTradeMutation';
import { positionsQuery } from './positions';

/**
 * The same quantity as in the orders below: a fill on top of this position makes it 0.2, which is
 * how the tests tell that an order has been filled.
 */
const position: Position = { ...samplePosition, qty: '0.1' };

/**
 * The client's id ends up in the row's id: this order is listed as settling-a, and the limit order
 * made from it as settling-ord-a.
 */
const market: NewOrder = {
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
  client_order_id: 'a',
};
const limit: NewOrder = { ...market, type: 'limit', price: '100.50' };

/**
 * The price is written 100.5 here and 100.50 in the order. They are equal as numbers but not as
 * text, so a match by text would leave the provisional row beside the real one.
 */
const restingLimit: Order = {
  ...position,
  id: 'o1',
  type: 'limit',
  price: '100.5',
  sl: null,
  tp1: null,
  tp2: null,
  tp3: null,
  status: 'pending',
  fill_qty: '0',
  avg_fill_price: null,
  expires_at: null,
};

/**
 * An error with a code in this shape is the service's own word. The tests treat it as a definite
 * refusal even with status 502, while a 5xx without such a code leaves the outcome unknown.
 */
const refusal = (status: number, code: string, message = '') =>
  Response.json({ detail: { error: { code, message } } }, { status });
/**
 * Stays pending until the request is aborted, and then rejects with the abort's reason, as fetch
 * does. Without that, neither a time limit nor a cancelled query could end the request.
 */
const silence = ({ signal }: RequestInit) =>
  new Promise<never>((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));

/** State of the service, and its answer to orders and closes. */
let service: {
  positions: readonly Position[] | Response | typeof silence;
  orders: readonly Order[];
  answer: (request: RequestInit) => object | Promise<object>;
};
let asked: string[];
let listed: readonly string[] | undefined;
let listedOrders: readonly string[] | undefined;

/**
 * Draws nothing, but keeps both list queries active with their meta, which untilListsAnswer needs
 * to find them. What the views return is copied to the variables above at each render, with the
 * marks of a row added to its id.
 */
function Lists() {
  listed = useServiceQuery(positionsQuery(), {
    select: (rows) =>
      rows.map(
        ({ id, mayBeClosing, growing }) =>
          id + (mayBeClosing ? ' (may be closing)' : '') + (growing ? ' (growing)' : ''),
      ),
  }).data;
  listedOrders = useServiceQuery(ordersQuery()).data?.data.map(({ id }) => id);
  return null;
}

/**
 * Timers advance inside act, so that the renders they cause are done before a test reads the
 * lists.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
/** Starts something without waiting for its end. */
const begin = (work: () => Promise<unknown>) =>
  act(async () => {
    // A failed mutation is judged by its messages and rows, so its rejection is dropped here.
    // Otherwise it would count as an unhandled error of the test run.
    work().catch(() => {});
    // One millisecond is enough for a stubbed request to be answered, and far too short for any
    // pause in the code under test.
    await vi.advanceTimersByTimeAsync(1);
  });
const lookAgain = () => begin(() => queryClient.invalidateQueries());
const place = (order: NewOrder) => begin(() => runMutation(placeTradeMutation, order, 'hand'));
const close = () => begin(() => runMutation(closePositionMutation, position));

const closes = () => asked.filter((operation) => operation.endsWith('/close')).length;
const placed = () => asked.filter((operation) => operation === 'POST /trade/place').length;

/** Everything that was reported to the user since the last call. */
function told(): readonly string[] {
  // Gathers from the three places where a failure can surface, then empties them. A test may
  // therefore call it just to discard messages that it does not care about.
  const reauth = reauthDialogStore.getState();
  const { conflict } = pairConflictStore.getState();
  const all = [
    ...toastStore.getState().toasts.map(({ variant, message }) => `${variant}: ${message}`),
    ...(reauth.open ? [`sign in again: ${reauth.operationLabel}`] : []),
    ...(conflict ? ['pair conflict'] : []),
  ];
  toast.clear();
  reauth.close();
  pairConflictStore.setState({ conflict: null });
  return all;
}

// The clock is faked before anything is drawn, since the polls of the lists start with the first
// render. The last step gives the first answers time to arrive.
beforeEach(async () => {
  vi.useFakeTimers();
  service = { positions: [], orders: [], answer: () => ({}) };
  // The handlers read the service variable at the time of a request. A test can thus change
  // positions or the answer halfway, and the next request sees the change.
  asked = stubService({
    'GET /profile': () => ({ role: 'admin' }),
    'GET /profile/api-credentials': () => ({ items: [] }),
    'GET /system/info': () => ({ realtime_sync_enabled: true }),
    'GET /positions': (request) => (service.positions === silence ? silence(request) : service.positions),
    'GET /orders?limit=100': () => ({ data: service.orders, cursor_next: null }),
    'POST /trade/place': (request) => service.answer(request),
    'POST /positions/p1/close': (request) => service.answer(request),
  });
  signInAs('ana');
  await draw(<Lists />);
  await pass(100);
});

afterEach(async () => {
  // Lets waits that a test has started run out while the lists are still drawn. untilListsAnswer
  // would go on looking for a list once the page is cleared, and could reach into the next test.
  await pass(70_000);
  await clearPage();
  authStore.getState().clear();
  queryClient.clear();
  told();
  vi.useRealTimers();
});

test('a new position is listed at once, and replaced by the real one', async () => {
  // Without an answer from the service, the row can come from nothing but the step before the
  // request.
  service.answer = silence;
  await place(market);
  // An orphan that turns up after the order does not replace its row. The same position without
  // that mark does.
  expect(listed).toEqual(['settling-a']);
  // The exchange already has the position, but the service does not know yet whose it is.
  service.positions = [{ ...position, orphan: true }];
  await lookAgain();
  expect(listed).toEqual(['settling-a']);
  service.positions = [position];
  await lookAgain();
  expect(listed).toEqual(['p1']);
  // With the real position gone, the list must be empty: if the provisional row had merely been
  // covered by p1, it would come back here.
  service.positions = [];
  await lookAgain();
  expect(listed).toEqual([]);
});

test('a resting order is listed at once, and matched even if its price is written differently', async () => {
  await place(limit);
  expect(listedOrders).toEqual(['settling-ord-a']);
  service.orders = [restingLimit];
  await lookAgain();
  expect(listedOrders).toEqual(['o1']);
});

// heldBefore decides here. With 0.1 held before, a list that still says 0.1 proves nothing and the
// row stays; 0.2 is more than before, so the order must have been filled.
test.each([
  { held: 'nothing', before: [] },
  { held: 'a position on the pair', before: [position] },
])('the row of a limit order that is filled at once goes with its fill, after $held was held', async ({ before }) => {
  service.positions = before;
  await lookAgain();
  await place(limit);
  await lookAgain();
  expect(listedOrders).toEqual(['settling-ord-a']);
  service.positions = [{ ...position, qty: '0.2' }];
  await lookAgain();
  expect(listedOrders).toEqual([]);
});

// The order shows as a mark on p1 instead of a second row. When p1 is closed, no row for the order
// may appear in its place, since that would look like a position that is still open.
test('an order that adds to a position gets no row of its own, neither before nor after its close', async () => {
  service.positions = [position];
  await lookAgain();
  await place(market);
  expect(listed).toEqual(['p1 (growing)']);
  await close();
  expect(listed).toEqual([]);
});

// The mark compares quantities: it stays at 0.1 and goes at 0.2. An orphan counts as held here
// because it was listed before the order was placed.
test.each([
  ['by the service', position],
  ['elsewhere', { ...position, orphan: true }],
])('a position opened %s is marked as growing until it is listed with a larger quantity', async (_, held) => {
  service.positions = [held];
  await lookAgain();
  await place(market);
  // An answer from before the fill.
  await lookAgain();
  expect(listed).toEqual(['p1 (growing)']);
  service.positions = [{ ...held, qty: '0.2' }];
  await lookAgain();
  expect(listed).toEqual(['p1']);
});

// Order a starts at 0 and b at 15 seconds. At 34 seconds a has been gone since 20, while b has one
// second left; at 35 both are gone. A timer shared by the pair would fail one of these checks.
test('each order has 20 seconds of its own to be listed, also a second one on the same pair', async () => {
  await place(market);
  await pass(15_000);
  await place({ ...market, client_order_id: 'b' });
  await pass(19_000);
  expect(listed).toEqual(['settling-b']);
  await pass(1_000);
  expect(listed).toEqual([]);
});

// These keys begin like those of the lists, but lack their meta. If positionsOnScreen or
// ordersOnScreen took them for lists, a closed position or filled order could pass for the fill,
// and a count or null has no rows at all.
test.each([
  ['closed positions', ['positions', 'closed'], [position]],
  ['a figure', ['positions', 'count'], { open: 1 }],
  ['filled orders', ['orders', 'filled', 'page', 2], { data: [restingLimit] }],
  ['an empty answer', ['orders', 'count'], null],
])('other queries beside the lists do not affect provisional rows: %s', async (_, queryKey, answer) => {
  // The subscription makes the query active, as if another part of the screen showed it. An
  // inactive query would be passed over anyway and prove nothing.
  const leave = new QueryObserver(queryClient, { queryKey, queryFn: async () => answer }).subscribe(() => {});
  await pass(10);
  await place(market);
  // Sets the two orders apart in time, since they share the pair and exchange under which
  // placeTradeMutation lets one through at a time.
  await pass(600);
  await place(limit);
  expect([listed, listedOrders]).toEqual([['settling-a'], ['settling-ord-a']]);
  expect(placed()).toBe(2);
  leave();
});

// The second click has quantity 0.1001 instead of 0.1. isAnother ignores figures in a double
// click, so the second order is dropped without a warning rather than refused as a different one.
test('a double click places one order, even if the price changes between the clicks', async () => {
  await place({ ...market, risk_auto_mode: true });
  await place({ ...market, risk_auto_mode: true, qty: '0.1001', client_order_id: 'b' });
  expect([placed(), listed, told()]).toEqual([1, ['settling-a'], []]);
});

// A second after the first order, the click no longer counts as a double one, so isAnother also
// compares figures. The key is pair and exchange, which is why ETHUSDT is not held up.
test.each([
  ['another quantity', { qty: '0.2' }],
  ['the other direction', { direction: 'short' }],
] as const)(
  'while an order is being sent, one for %s is refused, and one for another pair is placed',
  async (_, other) => {
    service.answer = silence;
    await place(market);
    await pass(1_000);
    await place({ ...market, ...other, client_order_id: 'b' });
    expect([placed(), told()]).toEqual([1, [expect.stringContaining('warning: Perintah sebelumnya masih diproses')]]);
    await place({ ...market, pair: 'ETHUSDT', client_order_id: 'c' });
    expect([placed(), told()]).toEqual([2, []]);
  },
);

// knownPrice asks the single ticker first, then the price list, and falls back to 0. The price
// passes through a number on its way, so 64000.50 becomes 64000.5.
test.each([
  ['the ticker on screen', { last_price: '64000.50' }, { last_price: 64_100 }, '64000.5'],
  ['the price list', { last_price: null }, { last_price: 64_100 }, '64100'],
  ['nothing', undefined, undefined, '0'],
])('a provisional position takes its price from %s', async (_, ticker, inList, price) => {
  queryClient.setQueryData<unknown>(tickerQuery('BTCUSDT', 'bybit').queryKey, ticker);
  queryClient.setQueryData<unknown>(allTickersQuery('bybit').queryKey, inList && { tickers: { BTCUSDT: inList } });
  await place(market);
  // The view is applied to an empty list, so what comes out is provisional rows alone.
  expect(positionsQuery().view?.of([])).toMatchObject([{ entry_price: price, mark_price: price, upnl_usd: '0' }]);
});

// Each filter has to fit the row: the orders are on bybit with source MANUAL, and a provisional
// limit order has status pending, so it is missing from the filled ones. An empty text does not
// narrow the list.
test('a filtered list shows only provisional rows that match its filter', async () => {
  await place(market);
  await place(limit);
  const ofPositions = (...filter: readonly string[]) => positionsQuery(...filter).view?.of([]).length;
  expect([ofPositions('bybit', 'MANUAL'), ofPositions('okx'), ofPositions('', 'AUTO')]).toEqual([1, 0, 0]);
  const ofOrders = (...filter: readonly string[]) =>
    ordersQuery(...filter).view?.of({ data: [], cursor_next: null }).data.length;
  expect([ofOrders('pending', 'bybit', 'BTCUSDT'), ofOrders('filled'), ofOrders('', 'okx')]).toEqual([1, 0, 0]);
});

// After a definite refusal no position or order can turn up any more, so takeBack must remove the
// row at once. Keeping it would show the user something that does not exist.
test.each([
  ['another owner of the pair', () => refusal(409, 'PAIR_ALREADY_ACTIVE'), ['pair conflict']],
  ['a demand for a fresh sign-in', () => refusal(403, 'REAUTH_REQUIRED'), ['sign in again: pasang order']],
  [
    'a refusal',
    () => refusal(400, 'ORDER_REJECTED', 'Margin kurang'),
    ['error: BTCUSDT (Bybit): ORDER GAGAL. Margin kurang'],
  ],
  [
    'a refusal without words',
    () => new Response('', { status: 400 }),
    ['error: BTCUSDT (Bybit): ORDER GAGAL. coba lagi.'],
  ],
  [
    "an exchange's failure that the service tells of",
    () => refusal(502, 'EXCHANGE_ERROR'),
    ['error: BTCUSDT (Bybit): ORDER GAGAL. Komunikasi exchange bermasalah. Coba lagi.'],
  ],
])('%s removes the provisional row of an order', async (_, answer, expected) => {
  service.answer = answer;
  await place(market);
  await pass(600);
  await place(limit);
  expect([listed, listedOrders]).toEqual([[], []]);
  // Two orders were refused with the same words, and the Set folds equal messages into one.
  expect([...new Set(told())]).toEqual(expected);
});

const MAYBE_SENT = expect.stringMatching(/BTCUSDT \(Bybit\): .*MUNGKIN tetap terkirim/);

// The number is the time until the client knows that it has no usable answer: silence takes the
// full 30 seconds, the others fail at once.
describe.each([
  ['an answer that cannot be read', () => new Response('<html>'), 0],
  ['a lost connection', () => Promise.reject(new TypeError()), 0],
  ['no answer', silence, 30_000],
  ["a gateway's 502", () => new Response('<h1>Bad gateway</h1>', { status: 502 }), 0],
  ["a gateway's 503", () => Response.json({ detail: 'Try again later' }, { status: 503 }), 0],
  ['a failure of the service itself', () => Response.json({ detail: 'Internal Server Error' }, { status: 500 }), 0],
  ["a gateway's 504", () => new Response('', { status: 504 }), 0],
])('after %s it is unknown whether an order was placed', (_, answer, ms) => {
  test('its row stays, and the lists are refetched until they have it', async () => {
    service.answer = answer;
    await place(market);
    await pass(ms);
    expect([listed, told()]).toEqual([['settling-a'], [MAYBE_SENT]]);
    service.positions = [position];
    await pass(4_000);
    expect(listed).toEqual(['p1']);
    // From then on there are only the usual polls.
    asked.length = 0;
    await pass(20_000);
    expect(asked.filter((operation) => operation === 'GET /positions').length).toBeLessThanOrEqual(5);
  });

  // The half minute runs from the moment when the outcome became unknown, not from the click. For
  // silence that is 30 seconds of waiting and then another 30 with the row.
  test('its row goes if the lists still do not have it after half a minute', async () => {
    service.answer = answer;
    await place(limit);
    await pass(ms + 29_000);
    expect(listedOrders).toEqual(['settling-ord-a']);
    await pass(5_000);
    expect(listedOrders).toEqual([]);
  });
});

// The failures are wrapped in functions because this table is built while the module loads, before
// the constant failure further down has its value. Naming it directly here would throw.
test.each([
  ['without an answer', 'an outage', () => failure(), () => failure()],
  ['that was confirmed', 'an outage', () => ({}), () => failure()],
  ['that was confirmed', 'silence', () => ({}), () => silence],
])('the row of an order %s stays through %s, until the lists can tell', async (_, _outage, answer, positions) => {
  [service.answer, service.positions] = [answer, positions()];
  await place(market);
  // Longer than both the 20 seconds after a confirmed order and the half minute after a lost one,
  // so time alone would have removed the row by now.
  await pass(40_000);
  // The user changes the screen.
  await clearPage();
  await pass(2_000);
  await draw(<Lists />);
  await pass(20_000);
  expect(listed).toEqual(['settling-a']);
  // An empty list that was asked for after the order is proof at last, so the row may go.
  service.positions = [];
  await pass(60_000);
  expect(listed).toEqual([]);
});

// This order has no provisional row, only the mark on p1, so the search must not depend on a row
// being there.
test('the lists are also refetched for an order that adds to a position', async () => {
  service.positions = [position];
  await lookAgain();
  service.answer = failure;
  await place(market);
  await pass(5_000);
  asked.length = 0;
  await pass(4_000);
  expect(asked).toContain('GET /positions');
});

const PROCESSING = expect.stringContaining('info: BTCUSDT (Bybit): Exchange masih memproses');
const STILL_OPEN = expect.stringContaining('error: BTCUSDT (Bybit): GAGAL MENUTUP');
const CLOSED_LATE = expect.stringContaining('success: BTCUSDT (Bybit): Posisi berhasil ditutup');
const failure = () => new Response('', { status: 502 });
const ofBot: Position = { ...position, id: 'p2', source: 'AUTO' };
/**
 * The date lies far ahead, so this position is younger than any close made under the test's clock.
 */
const openedLater: Position = { ...position, id: 'p3', created_at: '2100-01-01T00:00:00Z' };

// A close without a clear outcome goes through three stages: hidden at first, listed again as
// maybe closing from 12 seconds on, and settled after 20 by a list that answers. Positions with
// another id do not count as the one that was closed. If the list fails, no verdict is given and
// the mark stays.
test.each([
  { how: 'the exchange has closed it late', after: [], says: CLOSED_LATE, lists: [] },
  { how: 'the exchange has not closed it', after: [position], says: STILL_OPEN, lists: ['p1'] },
  { how: 'a bot holds the same pair', after: [ofBot], says: CLOSED_LATE, lists: ['p2'] },
  { how: 'another one was opened since', after: [openedLater], says: CLOSED_LATE, lists: ['p3'] },
  { how: 'nobody can tell', after: failure(), says: null, lists: ['p1 (may be closing)'] },
])('20 seconds after a failed close, message and list are right: $how', async ({ after, says, lists }) => {
  service.positions = [position];
  await lookAgain();
  service.answer = failure;
  await close();
  await pass(11_000);
  expect([listed, told()]).toEqual([[], [PROCESSING]]);
  await pass(8_000);
  expect([listed, told()]).toEqual([['p1 (may be closing)'], []]);
  service.positions = after;
  await pass(3_000);
  expect([listed, told()]).toEqual([lists, says ? [says] : []]);
});

// The verdict waits for a list that answers, however late. Until then there is just the first
// message, and the row keeps its mark instead of claiming either outcome.
test.each([
  { is: 'still open', after: [position], says: STILL_OPEN, lists: ['p1'] },
  { is: 'closed', after: [], says: CLOSED_LATE, lists: [] },
])('after an outage of two minutes, a user who tried to close a position learns that it is $is', async (outage) => {
  service.positions = [position];
  await lookAgain();
  [service.answer, service.positions] = [failure, failure()];
  await close();
  await pass(120_000);
  expect([listed, told()]).toEqual([['p1 (may be closing)'], [PROCESSING]]);
  service.positions = outage.after;
  await pass(25_000);
  expect([listed, told()]).toEqual([outage.lists, [outage.says]]);
});

// The pending question belongs to the user who closed the position. Somebody else who signs in on
// the same page sees the list as the service gives it, but no message about a close that was not
// theirs.
test.each([
  { who: 'its owner', id: 'ana', says: [STILL_OPEN], lists: ['p1'] },
  { who: 'somebody else', id: 'budi', says: [], lists: ['p1'] },
])('after an outage that ended the session, $who learns what became of a close: $says', async ({ id, says, lists }) => {
  service.positions = [position];
  await lookAgain();
  [service.answer, service.positions] = [failure, failure()];
  await close();
  await pass(20_000);
  told();
  await act(async () => authStore.getState().end());
  await pass(20_000);
  service.positions = [position];
  await act(async () => signInAs(id));
  await pass(40_000);
  expect([listed, told()]).toEqual([lists, says]);
});

test('after a reload, the user still learns that a position was not closed', async () => {
  service.positions = [position];
  await lookAgain();
  service.answer = failure;
  await close();
  await pass(13_000);
  // Fresh modules stand in for a reload: whatever the page held in variables is lost. Importing
  // the mutation must be enough to take up the open question, and the message lands in the new
  // copy of the toast store, which is why that is imported again too.
  vi.resetModules();
  await import('./closePositionMutation');
  const page = await import('#core/stores/toastStore');
  await pass(21_000);
  expect(page.toastStore.getState().toasts).toEqual([expect.objectContaining({ variant: 'error' })]);
});

// The close was confirmed, but the last list that arrived still holds p1. Old rows must not bring
// it back while refetches fail.
test('a closed position stays hidden during an outage that begins right after its close', async () => {
  service.positions = [position];
  await lookAgain();
  service.positions = failure();
  await close();
  await pass(60_000);
  expect(listed).toEqual([]);
});

test('a position whose close has no answer is listed again after 12 seconds, until the answer comes', async () => {
  service.positions = [position];
  await lookAgain();
  // Replaced by the resolver as soon as the request is sent, so that the test can choose the
  // moment of the answer.
  let answer = (_: object) => {};
  service.answer = () =>
    new Promise<object>((resolve) => {
      answer = resolve;
    });
  await close();
  await pass(11_900);
  expect(listed).toEqual([]);
  await pass(200);
  expect(listed).toEqual(['p1 (may be closing)']);
  // The row is back, but the first request is still under way. Another press is refused with a
  // message, and the count of closes stays at one.
  await begin(() => runMutation(closePositionMutation, position, 'hand'));
  expect([closes(), told()]).toEqual([1, [expect.stringContaining('Perintah sebelumnya masih diproses')]]);
  await act(async () => answer({}));
  await pass(15_000);
  expect([listed, told()]).toEqual([[], ['success: BTCUSDT (Bybit): Posisi ditutup']]);
});

// The second close succeeds at 13 seconds, and by 28 the first one's verdict would have been due.
// The service still lists p1, so a follow-up that was not dropped would report it as still open.
test('a repeated close is reported by its own outcome, not by that of the first try', async () => {
  service.positions = [position];
  await lookAgain();
  service.answer = failure;
  await close();
  await pass(13_000);
  service.answer = () => ({});
  await close();
  told();
  await pass(15_000);
  expect([listed, told()]).toEqual([[], []]);
});

// A 400 is definite, so p1 is listed again immediately. The 409 says that a close is already
// running, so p1 stays hidden and the message speaks of processing, although both carry the same
// code.
test.each([
  [
    'refuses',
    refusal(400, 'ORDER_REJECTED', 'Key expired'),
    ['p1'],
    'error: BTCUSDT (Bybit): GAGAL MENUTUP. Posisi Anda MASIH TERBUKA. Key expired',
  ],
  ['is busy with', refusal(409, 'ORDER_REJECTED', 'Already closing'), [], PROCESSING],
])('message and list are right after a close that the exchange %s', async (_, answer, lists, says) => {
  service.positions = [position];
  await lookAgain();
  service.answer = () => answer;
  await close();
  expect([listed, told()]).toEqual([lists, [says]]);
});

// Pair and exchange do not identify a position here: p1 and p2 differ in id and source. Closing
// one must not hide the other, and a bot's position must not be taken for the fill of a manual
// order.
test("AUTO's position on the same pair stays listed while the user's is being closed or opened", async () => {
  service.positions = [position, ofBot];
  await lookAgain();
  await close();
  expect(listed).toEqual(['p2']);
  service.positions = [ofBot];
  await place(market);
  await lookAgain();
  expect(listed).toEqual(['settling-a', 'p2']);
});

test('another try removes the warning that the position is still open', async () => {
  service.positions = [position];
  await lookAgain();
  const { answer } = service;
  service.answer = failure;
  await close();
  told();
  // The warning has appeared by now and is deliberately not read, so that it is the next close
  // that has to remove it.
  await pass(21_000);
  service.answer = answer;
  await close();
  expect(told()).toEqual(['success: BTCUSDT (Bybit): Posisi ditutup']);
});

// The service lags: it lists the closed p1 beside the new p3. Hiding by pair would swallow p3, and
// hiding nothing would bring p1 back. A limit order has its row among the orders, hence the empty
// list of positions before the fill.
test.each([
  ['', market, ['settling-a']],
  [', also from a limit order that is filled at once', limit, []],
] as const)(
  'a closed position stays hidden while the service still lists it, and a new one is shown%s',
  async (_, order, ahead) => {
    service.positions = [position];
    await lookAgain();
    await close();
    await lookAgain();
    expect([listed, told()]).toEqual([[], ['success: BTCUSDT (Bybit): Posisi ditutup']]);
    await pass(5_000);
    await place(order);
    expect(listed).toEqual(ahead);
    service.positions = [{ ...position, id: 'p3' }, position];
    await lookAgain();
    expect(listed).toEqual(['p3']);
  },
);

// Nothing observes this query, so invalidating it does not refetch it, and the mark stays
// readable.
test('after a close, the number of open positions elsewhere on the screen is refetched', async () => {
  const { queryKey } = botSummaryQuery();
  queryClient.setQueryData(queryKey, { auto_count: 0, manual_count: 1 });
  await close();
  expect(queryClient.getQueryState(queryKey)?.isInvalidated).toBe(true);
});

// No order from this page announces a new position here, so its creation time has to tell. p2 has
// another id but was created when p1 was, and stays hidden with it; p3 is younger and is shown.
test('after a close, a new position on the same pair is shown, even if it was opened elsewhere', async () => {
  service.positions = [position];
  await lookAgain();
  await close();
  await pass(5_000);
  service.positions = [openedLater, { ...position, id: 'p2' }, position];
  await lookAgain();
  expect(listed).toEqual(['p3']);
});

// Both messages come at once, but the rows differ: a position that is gone is hidden, one that was
// never closed stays. After 25 seconds p1 is back in both cases because the service still lists
// it, and nothing more is reported.
test.each([
  [
    'is gone already',
    () => Response.json('ZERO_POSITION', { status: 409 }),
    [],
    /info: BTCUSDT \(Bybit\): Posisi sudah tidak ada/,
  ],
  ['needs a fresh sign-in', () => refusal(403, 'REAUTH_REQUIRED'), ['p1'], /sign in again: aksi posisi ini/],
])('message and list are right after closing a position that %s', async (_, answer, lists, says) => {
  service.positions = [position];
  await lookAgain();
  service.answer = answer;
  await close();
  expect([listed, told()]).toEqual([lists, [expect.stringMatching(says)]]);
  await pass(25_000);
  expect([listed, told()]).toEqual([['p1'], []]);
});

// The waits of 1, 2 and 4 seconds put the tries at 0, 1, 3 and 7 seconds. The last count is taken
// at 6.99, just before the fourth try. When that is refused too, the outcome is followed up like
// that of any unclear close.
test('a close is repeated while the service is busy, also on a hidden page', async () => {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  service.positions = [position];
  await lookAgain();
  service.answer = () => new Response('', { status: 429 });
  await close();
  const counts = [closes()];
  for (const ms of [1_000, 2_000, 3_990]) {
    await pass(ms);
    counts.push(closes());
  }
  expect([counts, listed, told()]).toEqual([[1, 2, 3, 3], [], []]);
  await pass(10);
  expect([closes(), told()]).toEqual([4, [PROCESSING]]);
  await pass(20_100);
  expect([closes(), told()]).toEqual([4, [STILL_OPEN]]);
});

test('a close that waits for its repetition is not sent after the device has slept', async () => {
  service.answer = () => new Response('', { status: 429 });
  await close();
  // Moves the clock but not the timers, as a sleeping device does. The pause of one second then
  // ends normally, and repeatWhileBusy finds that its 30 seconds are long over.
  vi.setSystemTime(Date.now() + 600_000);
  await pass(2_000);
  expect([closes(), told()]).toEqual([1, [PROCESSING]]);
});

// One second of timers is enough after the jump, so the limit is measured by the clock. A single
// timer of 30 seconds would leave the user waiting after waking the device.
test('an order without an answer is given up at once when the device wakes up', async () => {
  service.answer = silence;
  await place(market);
  vi.setSystemTime(Date.now() + 600_000);
  await pass(1_000);
  expect(told()).toEqual([MAYBE_SENT]);
});

test('a close without an answer is given up after 30 seconds', async () => {
  service.answer = silence;
  await close();
  await pass(29_000);
  expect(told()).toEqual([]);
  await pass(1_000);
  expect(told()).toEqual([PROCESSING]);
});

// The first case signs out during the pause of one second before the second try, the other before
// the verdict that is due after 20 seconds. Both follow-ups must notice that their user has left.
test.each([
  ['repeats', () => new Response('', { status: 429 }), 500],
  ['waits for the outcome', failure, 10_000],
])('after a sign-out nothing more is sent or reported about a close that %s', async (_, answer, ms) => {
  service.positions = [position];
  await lookAgain();
  service.answer = answer;
  await close();
  await pass(ms);
  told();
  await act(async () => authStore.getState().clear());
  // Forgets the earlier requests, so that those sent after the sign-out are the ones counted.
  asked.length = 0;
  await pass(60_000);
  expect([asked.filter((operation) => /close|positions/.test(operation)), told()]).toEqual([[], []]);

  // When the same user comes back, none of their positions is hidden.
  await act(async () => signInAs('ana'));
  await lookAgain();
  expect(listed).toEqual(['p1']);
});
