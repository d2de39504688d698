/*
 * Runs simulated exchange accounts through whole scenarios: orders are placed, the price is set by
 * hand, time is moved on, and then the orders, positions, trades and reports are read back. Most
 * scenarios begin with `startAt`, which fixes the BTC price before the first order, since fills,
 * risk and margin all follow from it. Each test builds its own account, so nothing carries over
 * between them. A price change and the passing of time are separate steps, and their order decides
 * what is filled or closed. The last tests trade at random or move money between wallets, and
 * compare the books with the reports and with a second calculation.
 */
import BigNumber from 'bignumber.js';
import { expect, test } from 'vitest';
import { HOUR } from '#base/durations';
import type { RiskOverrides } from '#records/risk';
import { signOf, toDecimalText } from '#records/units';
import { pairNamed } from '#service/prices/pairs';
import { randomFrom } from '#service/prices/random';
import { equityHistory, equitySummary } from '#service/world/reports/equityReport';
import { journalSummary } from '#service/world/reports/journalSummary';
import { tradeRecord } from '#service/world/reports/journalTrade';
import { marketOrder, testAccount, unlabelled } from './testAccount';

const BTC = pairNamed('BTCUSDT');

/**
 * Matches the error that a refused order throws. `details` may hold more fields than the expected
 * ones, but the object around `code`, `details` and `message` is compared whole, so an additional
 * field beside these three would fail the test.
 */
const refusal = (code: string, details: object = {}, words = '') =>
  expect.objectContaining({
    body: {
      detail: { error: { code, details: expect.objectContaining(details), message: expect.stringContaining(words) } },
    },
  });

/**
 * With the default of 0 seconds a market order is a position as soon as `place` returns. `moveTo`
 * only sets the price; tests call `wait` after it where stops, targets or resting limits have to
 * respond.
 */
function startAt(price: number, fillSeconds = 0) {
  const started = testAccount({ fillSeconds });
  started.prices.setPrice(BTC, price);
  return { ...started, moveTo: (to: number) => started.prices.setPrice(BTC, to) };
}

// The same `client_order_id` must return the same order. The single "placed" event proves that the
// second call did not create another one.
test('a market order becomes a position after the fill time, and is not placed twice when it is sent twice', () => {
  const { account, wait, events, notices } = startAt(100_000, 2);
  const order = { ...marketOrder, client_order_id: 'a' };
  expect(account.place(order)).toEqual(account.place(order));
  expect(account.positions({})).toEqual([]);
  wait(2);
  expect(account.positions({})).toMatchObject([{ pair: 'BTCUSDT', exchange: 'bybit', direction: 'long', qty: '0.1' }]);
  expect(events).toEqual(['placed', 'filled']);
  expect(notices).toMatchObject([{ event_key: 'fill' }]);
});

test('a second order joins the position at the average entry price', () => {
  const { account, moveTo, wait } = startAt(100_000);
  account.place(marketOrder);
  const [first] = account.positions({});
  moveTo(103_000);
  account.place({ ...marketOrder, qty: '0.05', sl_price: '95000', playbook_id: 'later' });
  expect(account.positions({})).toMatchObject([{ id: first?.id, qty: '0.15', entry_price: '101000.1' }]);
  expect(account.book.positions()).toMatchObject([{ plan: { playbookId: 'later' } }]);
  account.place({ ...marketOrder, direction: 'short', sl_price: '110000' });
  wait(1);
  expect(account.positions({})).toMatchObject([{ direction: 'short' }, { direction: 'long' }]);
});

test('adding to a position adds to its risk, which is capped', () => {
  const { account, moveTo } = startAt(100_000);
  account.place(marketOrder);
  moveTo(103_000);
  // The open position can lose 1,300 until this stop. 15 % of the equity is 1,544, which leaves 0.018 BTC, or
  // 0.017 once the price has risen by 100.
  const add = { ...marketOrder, qty: '0.05' } as const;
  // The requested risk covers the whole position at the new price: 0.1 × 13,000 for what is held
  // and 0.05 × 13,000 for the addition, together 1,950.
  expect(() => account.place(add)).toThrow(refusal('RISK_CAP_EXCEEDED', { max_qty: 0.017, req_risk_usdt: 1950 }));
  account.place({ ...add, sl_price: '95000' });
  const [{ id } = { id: '' }] = account.positions({});
  account.closePart(id, '0.05');
  account.closePosition(id);
  // Planned risk is averaged over both orders: 0.1 × 10,000.1 + 0.05 × 8,000.1 = 1,400.02, or
  // 9,333.43 per coin. Closing 0.05 and then 0.1 BTC therefore books 466.67 and 933.34, whatever
  // stop the position has by then.
  const risks = account.book.trades().map((trade) => tradeRecord(trade).risk_usdt);
  expect(risks).toEqual([466.67, 933.34]);
});

// The joined position would have an average entry of about 99,000. At the 10× of `marketOrder` its
// liquidation price is 99,000 × 0.9 / 0.995, about 89,548, which is already above the market at
// 89,000. At 5× it is about 79,600, below the stop, so the same quantity is accepted.
test('an order is refused if its leverage would liquidate the position that it adds to', () => {
  const { account, moveTo } = startAt(100_000);
  account.place({ ...marketOrder, qty: '0.05', leverage: 2 });
  moveTo(89_000);
  const add = { ...marketOrder, qty: '0.005', sl_price: '85000' } as const;
  expect(() => account.place(add)).toThrow(refusal('ORDER_REJECTED', {}, 'dilikuidasi'));
  expect(() => account.place({ ...add, leverage: 5 })).not.toThrow();
});

// Leverage applies to the whole position, not just to the added part. At 2× the 1.01 BTC would
// need a margin of about 50,500 from a balance of 10,000, though the addition alone needs only
// 500.
test('a leverage that the balance cannot carry for the whole position is refused, unless the order has waited', () => {
  const { account, prices, moveTo, wait } = startAt(100_000);
  const near = { ...marketOrder, sl_price: '99000' } as const;
  account.place({ ...near, qty: '1', leverage: 50 });
  const add = { ...near, qty: '0.01' } as const;
  expect(() => account.place({ ...add, leverage: 2 })).toThrow(refusal('ORDER_REJECTED', {}, 'Saldo'));
  const { id } = account.place({ ...add, type: 'limit', price: '99500', leverage: 20 });
  wait(5);
  const ether = prices.priceOf(pairNamed('ETHUSDT'));
  const other = { pair: 'ETHUSDT', qty: toDecimalText(6000 / ether, 2), sl_price: toDecimalText(ether * 0.95, 2) };
  // Ties up about 6,000, so that the 5,050 or so that 1.01 BTC needs at 20× is no longer free when
  // the limit is reached. The limit is filled all the same, and brings its leverage with it.
  account.place({ ...marketOrder, ...other, leverage: 1 });
  account.changeLimit(id, { entry: 99_450 });
  moveTo(99_400);
  wait(5);
  expect(account.book.positions().map(({ leverage }) => leverage)).toEqual([1, 20]);
});

test.each([
  ['0.2', 50, '0.05', 2],
  ['0.01', 2, '0.09', 10],
] as const)(
  'a limit of %s BTC at %i× brings its target to a newer position of %s at %i×, and leaves it safe and money free',
  (...sizes) => {
    const [limitQty, limitLeverage, qty, leverage] = sizes;
    const { account, wallet, moveTo, wait } = startAt(100_000);
    const limit = { price: '91000', qty: limitQty, leverage: limitLeverage, tp_price: '99000' } as const;
    account.place({ ...marketOrder, type: 'limit', ...limit });
    wait(5);
    account.place({ ...marketOrder, qty, leverage });
    moveTo(90_900);
    wait(5);
    expect(account.positions({})).toMatchObject([{ sl_price: '90000', tps: ['99000'] }]);
    expect(account.availableOf(wallet).toNumber()).toBeGreaterThan(8000);
  },
);

// The stop was moved after the limit was decided, so the limit's older stop of 90,000 must not
// replace it. The stop stays at the first entry, 100,000.1, although the average entry rises to
// 101,000.05. The liquidation price shows the limit's leverage of 5: 101,000.05 × 0.8 / 0.995 =
// 81,206.1.
test('a limit leaves a stop that was moved to the entry while it waited, and has the leverage that was told', () => {
  const { account, moveTo, wait } = startAt(100_000);
  account.place({ ...marketOrder, qty: '0.02', tp_price: '120000' });
  moveTo(105_000);
  account.place({ ...marketOrder, type: 'limit', price: '102000', qty: '0.02', leverage: 5 });
  wait(5);
  const [{ id } = { id: '' }] = account.positions({});
  account.moveToBreakEven(id);
  moveTo(101_900);
  wait(5);
  expect(account.positions({})).toMatchObject([
    { qty: '0.04', sl_price: '100000.1', tps: ['120000'], liq_price: '81206.1' },
  ]);
});

test('the second order of a signal gives the position all targets again, and one that is reached twice counts once', () => {
  const { account, moveTo, wait } = startAt(100_000);
  // Both orders carry this same decision time, so the second one counts as part of the same signal
  // and not as a newer plan.
  const signal = { targets: ['103000', '109000'], decidedAt: account.now() };
  wait(5);
  account.place({ ...marketOrder, qty: '0.02' }, signal);
  moveTo(103_500);
  wait(5);
  expect(account.positions({})).toMatchObject([{ tps: ['109000'] }]);
  moveTo(98_000);
  account.place({ ...marketOrder, qty: '0.02' }, signal);
  const [{ id, tps } = { id: '' }] = account.positions({});
  expect(tps).toEqual(['103000', '109000']);
  moveTo(103_500);
  wait(5);
  account.closePosition(id);
  const rest = account.book.trades().at(-1);
  // If the target at 103,000 were recorded each time it was reached, it would take the place of
  // `tp2` as well, and 109,000 would be pushed to third.
  expect(rest && tradeRecord(rest)).toMatchObject({ tp1: 103_000, tp1_closed: true, tp2: 109_000, tp2_closed: false });
});

// Whichever targets were set last win, not those of the order that is filled last. Changing the
// limit without naming targets leaves their time as it was, so 120,000 stays; naming 125,000 makes
// the limit's targets the newer ones.
test.each([
  ['a limit leaves targets that were moved while it waited', {}, '120000'],
  ['a limit brings its targets if they were changed last', { tps: [125_000] }, '125000'],
])('%s', (_, change, target) => {
  const { account, moveTo, wait } = startAt(100_000);
  account.place({ ...marketOrder, qty: '0.02', tp_price: '110000' });
  const limit = account.place({ ...marketOrder, type: 'limit', price: '95000', qty: '0.02', tp_price: '130000' });
  wait(5);
  const [{ id } = { id: '' }] = account.positions({});
  account.changeExits(id, { tp_price: '120000' });
  // Puts time between the change of the position and that of the limit. Within the same second it
  // would not be clear which came last.
  wait(5);
  account.changeLimit(limit.id, change);
  moveTo(94_900);
  wait(5);
  expect(account.positions({})).toMatchObject([{ qty: '0.04', tps: [target] }]);
});

// Targets are given out of order and are reached nearest first. A third of 0.1 BTC, rounded to the
// quantity step, is 0.033, which leaves 0.067. Changing the exits replaces only the targets that
// are still open: 103,000 stays in the journal as reached.
test('each target closes its share, the stop closes the rest', () => {
  const { account, moveTo, wait, notices } = startAt(100_000);
  account.place(marketOrder, { targets: ['106000', '103000', '109000'] });
  moveTo(103_500);
  wait(5);
  expect(account.positions({})).toMatchObject([{ qty: '0.067', tps: ['106000', '109000'] }]);
  const [{ id } = { id: '' }] = account.positions({});
  account.changeExits(id, { tp_prices: ['105000'] });
  account.moveToBreakEven(id);
  moveTo(99_000);
  wait(5);
  expect(account.positions({})).toEqual([]);
  const [target, stop] = account.book.trades();
  expect(target).toMatchObject({ reason: 'TP_HIT', exit: new BigNumber(103_000), quantity: new BigNumber(0.033) });
  // The price jumped over the stop, so the exit is worse than the stop.
  expect(stop?.reason).toBe('SL_HIT');
  // The record shows the stop of the plan, 90,000, and not the one at break-even that closed the
  // position.
  expect(stop && tradeRecord(stop)).toMatchObject({
    sl: 90_000,
    ...{ tp1: 103_000, tp1_closed: true, tp1_close_price: 103_000 },
    ...{ tp2: 105_000, tp2_closed: false, tp2_close_price: null, tp3: null },
  });
  expect(Math.abs(Number(stop?.exit) - 99_000)).toBeLessThan(200);
  expect(notices.map(({ event_key }) => event_key)).toEqual(['fill', 'tp', 'sl']);
});

// The margin is 100,000.1 × 0.1 / 50, about 200. The liquidation price is near 98,492, so it comes
// long before the stop at 90,000. At 50,000 the plain loss would be 5,000, yet the balance must
// stay at about 9,800 or more.
test('a liquidation costs the margin and no more, however far the price falls', () => {
  const { account, moveTo, wait, balance } = startAt(100_000);
  account.place({ ...marketOrder, leverage: 50, sl_price: '90000' });
  moveTo(50_000);
  wait(5);
  expect(account.book.trades()).toMatchObject([{ reason: 'LIQUIDATION' }]);
  expect(balance()).toBeGreaterThan(9_800 - 1);
  expect(balance()).toBeLessThan(9_860);
});

// A resting limit is filled at its own price even if the market has fallen further: 96,000 here,
// with the market at 95,500. Orders are listed newest first, which is why `statuses()[0]` is the
// one placed last.
test('limits rest until the price reaches them, expire, and are replaced by a new one for the same pair', () => {
  const { account, moveTo, wait } = startAt(100_000);
  const limit = { ...marketOrder, type: 'limit', price: '97000', expire_hours: 24 } as const;
  account.place(limit);
  account.place({ ...limit, price: '96000' });
  const statuses = () => account.orders({}, 10).data.map(({ status, price }) => `${status} ${price}`);
  expect(statuses()).toEqual(['pending 96000', 'cancelled 97000']);
  moveTo(95_500);
  wait(1);
  expect(statuses()).toEqual(['filled 96000', 'cancelled 97000']);
  expect(account.positions({})).toMatchObject([{ entry_price: '96000' }]);

  account.place({ ...limit, price: '91000', sl_price: '90000', expire_hours: 1 });
  wait(HOUR);
  expect(statuses()[0]).toBe('expired 91000');
  // A limit at the last price waits for the next trade. One beyond the market is filled at once, at the market price.
  moveTo(95_000);
  account.place({ ...limit, price: '95000' });
  expect(statuses()[0]).toBe('pending 95000');
  account.place({ ...limit, price: '99000' });
  expect(account.orders({}, 1).data).toMatchObject([{ status: 'filled', avg_fill_price: '95000.1' }]);
});

// Prices of this pair have steps of 0.1, and the limits lie between two of them. Rounding favours
// the owner: a buyer pays 540.3 instead of 540.37, a seller gets 550.4 instead of 550.32. The
// listed price must remain the one that was sent.
test.each([
  ['long', '540.37', '530', 540, '540.3'],
  ['short', '550.32', '560', 551, '550.4'],
] as const)('a %s limit at %s is listed at that price, and filled at the better price step next to it', (...row) => {
  const [direction, price, sl_price, market, filled] = row;
  const { account, prices, leap } = testAccount();
  const pair = pairNamed('BCHUSDT');
  prices.setPrice(pair, 545);
  account.place({ ...marketOrder, pair: 'BCHUSDT', type: 'limit', qty: '1', direction, price, sl_price });
  expect(account.orders({}, 1).data).toMatchObject([{ status: 'pending', price }]);
  leap(pair, market);
  expect(account.orders({}, 1).data).toMatchObject([{ status: 'filled', price, avg_fill_price: filled }]);
});

// Only orders of type "limit" replace each other. The trigger order for the same pair and the
// limit for another pair survive, while the limit on the other exchange is cancelled.
test('a new limit replaces the older ones of its pair on all exchanges, and nothing else', () => {
  const { account, addKey, wait } = startAt(100_000);
  addKey('okx');
  wait(1);
  const limit = { ...marketOrder, type: 'limit', price: '95000', qty: '0.01' } as const;
  account.place({ ...limit, pair: 'ETHUSDT', price: '1000', sl_price: '900', qty: '1' });
  account.place({ ...limit, price: '110000', sl_price: '99000' }, { isTrigger: true });
  account.place({ ...limit, exchange: 'okx' });
  account.place(limit);
  const listed = account
    .orders({ status: 'pending' }, 9)
    .data.map(({ pair, type, exchange }) => [pair, type, exchange]);
  expect(listed).toEqual([
    ['BTCUSDT', 'limit', 'bybit'],
    ['BTCUSDT', 'trigger', 'bybit'],
    ['ETHUSDT', 'limit', 'bybit'],
  ]);
});

// The order is sent as a limit and becomes a trigger through the option. As a plain limit, a buy
// at 102,000 with the market at 100,000 would be filled at once. The trigger waits for the rise
// and pays the market price after the jump, 103,000.1, not its level.
test('a trigger order buys at the market once the price has broken through its level', () => {
  const { account, leap } = startAt(100_000);
  account.place({ ...marketOrder, type: 'limit', price: '102000', sl_price: '95000' }, { isTrigger: true });
  leap(BTC, 99_000);
  expect(account.orders({}, 1).data).toMatchObject([{ type: 'trigger', status: 'pending', price: '102000' }]);
  leap(BTC, 103_000);
  expect(account.positions({})).toMatchObject([{ direction: 'long', entry_price: '103000.1' }]);
});

// The price passes 97,000 without a fill because the refused order isn't on the exchange. Changing
// it sends it again and clears the refusal.
test('a limit that the exchange has refused is not filled until it is changed', () => {
  const { account, leap } = startAt(100_000);
  const { id } = account.place({ ...marketOrder, type: 'limit', price: '97000' });
  account.rejectOrder(id, { cause: 'saldo', quote: 'Insufficient balance', tries: 2 }, false);
  leap(BTC, 96_000);
  // Brings the market back above the new entry of 96,500. Otherwise the changed limit would lie
  // beyond the market and be filled at once.
  leap(BTC, 98_000);
  expect(account.orders({}, 1).data).toMatchObject([{ status: 'pending', exchange_resting: false, pasang_gagal_n: 2 }]);
  expect(account.changeLimit(id, { entry: 96_500 })).toMatchObject({ price: '96500', exchange_resting: true });
  leap(BTC, 96_000);
  expect(account.positions({})).toMatchObject([{ entry_price: '96500' }]);
});

// Whether such a limit is filled at the market is decided at the end of the fill time, not when it
// is placed. In the first half the market is at 101,000 by then, so the order rests and later gets
// its own price, 100,500. In the second it is at 100,100, still below the limit, so the fill is at
// 100,100.1.
test('a limit beyond the market is pending until the fill time, and rests if the market has moved past it by then', () => {
  const { account, leap } = startAt(100_000, 2);
  const limit = { ...marketOrder, type: 'limit', price: '100500', sl_price: '95000' } as const;
  const last = () => account.orders({}, 1).data[0];
  account.place(limit);
  expect(last()).toMatchObject({ status: 'pending', price: '100500' });
  leap(BTC, 101_000);
  leap(BTC, 101_000);
  expect(last()).toMatchObject({ status: 'pending' });
  leap(BTC, 100_200);
  expect(last()).toMatchObject({ status: 'filled', avg_fill_price: '100500' });
  account.place(limit);
  leap(BTC, 100_100);
  leap(BTC, 100_100);
  expect(last()).toMatchObject({ status: 'filled', avg_fill_price: '100100.1' });
});

// The cooldown of 60 minutes counts from entries. If placing a limit started it, the second order
// would be refused.
test('orders that rest are no entries', () => {
  const { account } = testAccount({ fillSeconds: 2, risk: { safety_entry_cooldown_min: 60 } });
  const limit = { ...marketOrder, type: 'limit', qty: '0.01', price: '1000', sl_price: '900' } as const;
  account.place({ ...limit, pair: 'ETHUSDT' });
  expect(() => account.place({ ...limit, price: '20000', sl_price: '10000' })).not.toThrow();
});

// The stop is jumped, so 0.1 BTC loses about 610, more than 5 % of 10,000. After that the waiting
// limit is taken off the exchange but not cancelled, which is why it can still be filled the next
// day.
test('after the daily loss limit no waiting order is filled until tomorrow, but positions keep their stops', () => {
  const { account, prices, leap, wait } = testAccount({ risk: { safety_daily_loss_pct: 5 } });
  const ETH = pairNamed('ETHUSDT');
  prices.setPrice(BTC, 100_000);
  prices.setPrice(ETH, 3000);
  account.place({ ...marketOrder, sl_price: '94000' });
  account.place({ ...marketOrder, pair: 'ETHUSDT', type: 'limit', qty: '0.1', price: '2900', sl_price: '2000' });
  account.place({ ...marketOrder, pair: 'ETHUSDT', qty: '0.1', sl_price: '2850' });
  leap(BTC, 93_900);
  wait(1);
  expect(account.orders({}, 9).data).toContainEqual(
    expect.objectContaining({ price: '2900', exchange_resting: false }),
  );
  // This price is below both the stop at 2,850 and the limit at 2,900. The empty list proves that
  // the stop worked and the limit did not.
  leap(ETH, 2800);
  expect(account.positions({})).toEqual([]);
  wait(14 * HOUR);
  expect(account.positions({})).toMatchObject([{ pair: 'ETHUSDT', qty: '0.1', sl_price: '2000' }]);
});

// The profit of 2 ETH from 3,000 to 3,500 is about 1,000 and outweighs the loss of about 610. The
// day ends with a gain, but a limit that was once reached must not open again before tomorrow.
test('a daily loss limit holds until tomorrow, also if another position has won the loss back', () => {
  const { account, prices, leap, wait } = testAccount({ risk: { safety_daily_loss_pct: 5 } });
  prices.setPrice(BTC, 100_000);
  prices.setPrice(pairNamed('ETHUSDT'), 3000);
  const eth = { ...marketOrder, pair: 'ETHUSDT', qty: '2', sl_price: '2800' } as const;
  account.place({ ...eth, tp_price: '3500' });
  account.place({ ...marketOrder, sl_price: '94000' });
  leap(BTC, 93_900);
  leap(pairNamed('ETHUSDT'), 3501);
  expect(account.positions({})).toEqual([]);
  expect(() => account.place(eth)).toThrow(refusal('ORDER_REJECTED', {}, 'rugi harian'));
  wait(24 * HOUR);
  expect(() => account.place({ ...eth, qty: '0.1' })).not.toThrow();
});

// The first order leaves about 1,000 free, and the second needs 2,500 by itself. Raising the whole
// position to 2× would bring its margin down to about 7,000, but an order may not count on the
// money which that would release.
test('an order with more leverage than the position that it joins has no more balance than others', () => {
  const { account } = startAt(100_000);
  account.place({ ...marketOrder, qty: '0.09', leverage: 1, sl_price: '90000' });
  const order = { ...marketOrder, qty: '0.05', leverage: 2, sl_price: '95000' } as const;
  expect(() => account.place(order)).toThrow(refusal('ORDER_REJECTED', {}, 'Saldo tersedia'));
});

test('a limit that is moved beyond the market is filled at the market price, not at its own', () => {
  const { account } = startAt(100_000);
  const { id } = account.place({ ...marketOrder, type: 'limit', price: '97000' });
  // An entry of 89,000 would lie below the stop at 90,000. The refused change must leave the order
  // as it was, which the next line checks.
  expect(() => account.changeLimit(id, { entry: 89_000 })).toThrow();
  expect(account.orders({}, 1).data).toMatchObject([{ status: 'pending', price: '97000' }]);
  account.changeLimit(id, { entry: 104_000, sl: 91_000 });
  expect(account.positions({})).toMatchObject([{ entry_price: '100000.1', sl_price: '91000' }]);
});

// Details hold the figures that the client shows. For 0.2 BTC with a stop 10,000 away the risk is
// 2,000, above 15 % of 10,000. The largest quantity allows for a price that is 100 higher: 1,500 /
// 10,100, rounded down, is 0.148. The last row shows that the pair is checked before the key,
// since no key for that exchange exists either.
test.each([
  [{ sl_price: null }, 'SL_REQUIRED', {}],
  [{ sl_price: '101000' }, 'SL_DIRECTION_INVALID', { direction: 'long', entry: 100_000, sl: 101_000 }],
  [{ type: 'limit' }, 'PRICE_REQUIRED', {}],
  [{ leverage: 101 }, 'SAFE_LEVERAGE_EXCEEDED', { req_leverage: 101, safe_max_leverage: 100 }],
  [{ leverage: 20, risk_auto_mode: true }, 'SAFE_LEVERAGE_EXCEEDED', { req_leverage: 20, safe_max_leverage: 9 }],
  [{ qty: '0.2' }, 'RISK_CAP_EXCEEDED', { req_qty: 0.2, max_qty: 0.148, risk_pct: 0.15, req_risk_usdt: 2000 }],
  [{ leverage: 1, qty: '0.11' }, 'ORDER_REJECTED', {}],
  [{ qty: '0.00001' }, 'ORDER_REJECTED', {}],
  [{ tp_price: '99000' }, 'ORDER_REJECTED', {}],
  [{ exchange: 'okx' }, 'NO_API_KEY', {}],
  [{ pair: 'NOUSDT' }, 'PRICE_UNAVAILABLE', {}],
  [{ exchange: 'okx', pair: 'SEIUSDT' }, 'PRICE_UNAVAILABLE', {}],
] as const)('an order with %o is refused with %s', (changes, code, details) => {
  const { account } = startAt(100_000);
  expect(() => account.place({ ...marketOrder, ...changes })).toThrow(refusal(code, details));
  // A refusal must come before anything is stored, so no rejected order may appear in the list.
  expect(account.orders({}, 10).data).toEqual([]);
});

// 0.1 BTC loses 5,500 per coin, which is 550 or 5.5 % of 10,000: a limit of 5 % refuses and one of
// 6 % doesn't. The losing position is closed in two parts, yet counts as one loss, as the row with
// a streak of 2 shows. Entry and loss were at 17:38, so 61 minutes end at 18:39 and a cooldown of
// 90 at 19:08.
test.each([
  [{ safety_daily_loss_pct: 5 }, 'rugi harian'],
  [{ safety_daily_loss_pct: 6 }, null],
  [{ safety_session_loss_pct: 5 }, 'mulai pukul 23:00'],
  [{ safety_trailing_equity_pct: 5 }, 'Ekuitas'],
  [{ safety_streak_n: 1 }, 'beruntun berlaku sampai pukul 23:00'],
  [{ safety_streak_n: 1, safety_streak_cooldown_min: 90 }, 'sampai pukul 19:08'],
  [{ safety_streak_n: 1, safety_streak_cooldown_min: 30 }, null],
  [{ safety_streak_n: 2 }, null],
  [{ safety_daily_profit_pct: 1 }, null],
  [{ safety_entry_cooldown_min: 61 }, 'antar entry berlaku sampai pukul 18:39'],
  [{ safety_entry_cooldown_min: 59 }, null],
  [{ max_pos_manual: 1 }, 'posisi manual'],
  [{ max_pos_manual: 2 }, null],
  [{ safety_reserve_pct: 90 }, 'Saldo'],
] as const)('an hour after a loss of 550 dollars, with another pair open, the limits %o answer: %s', (risk, words) => {
  const own: RiskOverrides = {};
  const { account, prices, wait } = testAccount({ risk: own });
  prices.setPrice(BTC, 100_000);
  account.place(marketOrder);
  prices.setPrice(BTC, 94_500);
  const [{ id } = { id: '' }] = account.positions({});
  account.closePart(id, '0.03');
  account.closePosition(id);
  account.place({ ...marketOrder, pair: 'ETHUSDT', qty: '0.1', sl_price: '1000' });
  wait(HOUR);
  // Limits are put into the object that the account already holds, after the trades. Set from the
  // start, some of them would have refused the orders that prepare the scene.
  Object.assign(own, risk);
  const order = () => account.place(marketOrder);
  if (words) expect(order).toThrow(refusal('ORDER_REJECTED', {}, words));
  else expect(order).not.toThrow();
});

test('the limit of trades per day holds back the AUTO scanner, but no order by hand', () => {
  const { account, prices } = testAccount({ risk: { max_trades_per_day: 1 } });
  prices.setPrice(BTC, 100_000);
  account.place(marketOrder, { source: 'AUTO' });
  const another = { ...marketOrder, pair: 'ETHUSDT', qty: '0.1', sl_price: '1000' } as const;
  expect(() => account.place(another, { source: 'AUTO' })).toThrow(refusal('ORDER_REJECTED', {}, 'hari ini'));
  expect(() => account.place(another)).not.toThrow();
});

// The preview lowers the 10× of the order to 5× instead of refusing it. It counts from the last
// price, 100,000 × 0.8 / 0.995 = 80,402.0, while the position counts from its fill at 100,000.1,
// which gives 80,402.1.
test('the highest leverage that users set for themselves applies to orders and previews', () => {
  const { account, prices } = testAccount({ risk: { safety_max_leverage: 5 } });
  prices.setPrice(BTC, 100_000);
  const details = { req_leverage: 10, safe_max_leverage: 5 };
  expect(() => account.place(marketOrder)).toThrow(refusal('SAFE_LEVERAGE_EXCEEDED', details));
  const preview = account.preview({ ...marketOrder, source: 'MANUAL' });
  expect(preview).toMatchObject({ max_leverage: 5, safe_max_leverage: 5, estimated_liq_price: '80402' });
  account.place({ ...marketOrder, leverage: 5 });
  expect(account.positions({})).toMatchObject([{ liq_price: '80402.1' }]);
});

// Tightened limits must not trap an owner who only wants to reduce the risk of an order that
// already rests. Raising the entry from 95,000 to 95,100 needs more margin, so it is checked
// against the new limits. After a refusal by the exchange, even a better stop is checked like a
// new order.
test('the stop of a limit can be moved after its owner has tightened their limits, but it may not cost more', () => {
  const own: RiskOverrides = {};
  const { account, prices } = testAccount({ risk: own });
  prices.setPrice(BTC, 100_000);
  const { id } = account.place({ ...marketOrder, type: 'limit', price: '95000' });
  Object.assign(own, { safety_max_leverage: 5, safety_reserve_pct: 100 });
  expect(account.changeLimit(id, { sl: 91_000 })).toMatchObject({ sl: '91000' });
  expect(() => account.changeLimit(id, { entry: 95_100 })).toThrow(refusal('ORDER_REJECTED', {}, 'Saldo'));
  account.rejectOrder(id, { cause: 'saldo', quote: 'Insufficient balance', tries: 2 }, false);
  expect(() => account.changeLimit(id, { sl: 92_000 })).toThrow(refusal('ORDER_REJECTED', {}, 'Saldo'));
});

// At the 20× that was asked for, the price is 100,000 × 0.95 / 0.995 = 95,477.4. With automatic
// risk the leverage of the order is ignored, so the result must equal that of a plain order at 8×.
test('the preview of an order that is sized by risk uses the safe leverage', () => {
  const { account } = startAt(100_000);
  const draft = { ...marketOrder, source: 'MANUAL', leverage: 20 } as const;
  expect(account.preview(draft)).toMatchObject({ estimated_liq_price: '95477.4' });
  const { safe_max_leverage, estimated_liq_price } = account.preview({ ...draft, risk_auto_mode: true });
  expect(safe_max_leverage).toBe(8);
  expect(estimated_liq_price).toBe(account.preview({ ...draft, leverage: 8 }).estimated_liq_price);
});

// The account has one wallet on this exchange, so the refusal reports it as shared and suggests
// splitting it. Only the source differs here; the same order by hand would join the position.
test('in one wallet a pair is traded by hand or by bots, not by both', () => {
  const { account } = startAt(100_000);
  account.place(marketOrder);
  const details = { entering: 'auto', conflict_with: ['manual'], account_mode: 'shared', variant: 'switch_split' };
  expect(() => account.place(marketOrder, { source: 'AUTO' })).toThrow(
    expect.objectContaining({
      status: 409,
      body: { detail: { error: expect.objectContaining({ details: expect.objectContaining(details) }) } },
    }),
  );
});

test('orders come in pages', () => {
  const { account } = startAt(100_000);
  const limit = { ...marketOrder, type: 'limit', qty: '0.01' } as const;
  for (const price of ['91000', '92000', '93000'] as const) account.place({ ...limit, price });
  const first = account.orders({}, 2);
  const second = account.orders({}, 2, first.cursor_next ?? '');
  expect([...first.data, ...second.data].map(({ price }) => price)).toEqual(['93000', '92000', '91000']);
  expect(second.cursor_next).toBeNull();
});

// An order that is no longer open gives a conflict, and an unknown id gives "not found", so a
// client can tell the two apart.
test('an order can be cancelled only once', () => {
  const { account } = startAt(100_000);
  const { id } = account.place({ ...marketOrder, type: 'limit', price: '95000' });
  expect(account.cancelOrder(id)).toMatchObject({ id, status: 'cancelled' });
  expect(() => account.cancelOrder(id)).toThrow(expect.objectContaining({ status: 409 }));
  expect(() => account.cancelOrder('x')).toThrow(expect.objectContaining({ status: 404 }));
});

/** Trades at random for six weeks. Between two decisions the account catches up every `lookEvery` hours. */
function tradeAtRandom(lookEvery: number) {
  const started = testAccount();
  const { account, prices, wait } = started;
  // A fixed seed gives each run the same decisions. The number of draws also depends on the
  // positions held, so a single difference between two runs would change everything that follows.
  const random = randomFrom(7);
  const pairs = ['BTCUSDT', 'DOGEUSDT', 'SOLUSDT', '1000PEPEUSDT'].map((symbol) => pairNamed(symbol));
  for (let i = 0; i < 90; i++) {
    // Adds up to 12 hours per decision for any `lookEvery` that divides 12. Other values would
    // overshoot, and runs could no longer be compared.
    for (let hours = 0; hours < 12; hours += lookEvery) wait(lookEvery * HOUR);
    const pair = pairs[Math.floor(random() * pairs.length)] ?? BTC;
    const direction = random() < 0.5 ? 'long' : 'short';
    const market = prices.priceOf(pair);
    // Limits are placed 1 % on the better side of the market, below it for a long and above it for
    // a short, so that they rest at first.
    const price = random() < 0.4 ? market * (1 - 0.01 * signOf(direction)) : null;
    // Price at a share of the entry in the direction of profit: 0.02 is 2 % above it for a long
    // and 2 % below it for a short, and a negative share lies on the side of the loss. `Number`
    // removes trailing zeros after the rounding.
    const away = (share: number): `${number}` =>
      `${Number(((price ?? market) * (1 + share * signOf(direction))).toFixed(pair.priceDecimals))}`;
    const held = account.positions({}).find(() => random() < 0.3);
    if (held && random() < 0.5) account.closePosition(held.id);
    else if (held && Number(held.qty) > 1) account.closePart(held.id, `${Math.ceil(Number(held.qty) / 3)}`);
    // Each order is worth about 150 dollars, small enough for the balance to carry many. Leverage
    // runs from 1 to 30. At 30× a BTC long is liquidated less than 3 % below its entry, before its
    // stop at 6 %, so liquidations occur as well as stops and targets.
    const order = {
      ...marketOrder,
      pair: pair.symbol,
      direction,
      type: price ? 'limit' : 'market',
      price: price === null ? null : away(0),
      qty: `${Number((150 / market).toFixed(pair.quantityDecimals))}`,
      leverage: 1 + Math.floor(random() * 30),
      sl_price: away(-0.06),
    } as const;
    account.place(order, { targets: [away(0.02), away(0.05)] });
  }
  return started;
}

const endsOf = ({ account }: ReturnType<typeof tradeAtRandom>) =>
  account.book.trades().map(({ closedAt, reason, pnl }) => `${closedAt} ${reason} ${pnl}`);

test('over weeks of random trading all figures agree to the cent, however often the account caught up', () => {
  const started = tradeAtRandom(12);
  // Looking every 3 hours or every 12 must find the same closes, at the same times and for the
  // same amounts. Events between two looks therefore have to be worked out at the time at which
  // they happened.
  expect(endsOf(tradeAtRandom(3))).toEqual(endsOf(started));
  const { account, wallet, prices, balance } = started;
  const now = prices.now();
  const span = { from: wallet.openedAt, to: now + 1 };
  const summary = journalSummary(account, { span, filter: 'all', offset: 0, labelsOf: unlabelled });
  // Guards the comparisons below: they would prove little if hardly any trades had been made or if
  // one way of closing had never occurred.
  expect(summary.trades_total).toBeGreaterThan(75);
  expect(Object.keys(summary.by_close_reason ?? {}).sort()).toEqual(['LIQUIDATION', 'MANUAL', 'SL_HIT', 'TP_HIT']);
  expect(balance()).toBe(new BigNumber(10_000).plus(summary.pnl_usd).toNumber());

  // Open positions still count at this point, so equity differs from the balance. Three reports
  // have to arrive at the same figure as the book.
  const equity = account.book.equityOf(wallet, now).toNumber();
  expect(Number(equitySummary(account).equity_usd)).toBe(equity);
  expect(equityHistory(account, span, false).points.at(-1)).toBe(equity);
  expect(summary.capital_total?.real_pnl).toBe(new BigNumber(equity).minus(10_000).toNumber());

  // Orders that were filled but not closed would put entries without exits into the sum below.
  for (const { id } of account.positions({})) account.closePosition(id);
  // Calculates the balance again from the orders: the value of all exits minus that of all entries.
  const trades = account.book.trades();
  const value = (deals: readonly { price: BigNumber; quantity: BigNumber; side: number }[]) =>
    BigNumber.sum(0, ...deals.map(({ price, quantity, side }) => price.times(quantity).times(side)));
  // Entries are read from the orders, not from the positions, whose averages are what this
  // calculation has to confirm. The page of 1,000 holds them all, as at most 90 were placed.
  const opened = account.orders({ status: 'filled' }, 1000).data.map((order) => ({
    price: new BigNumber(order.avg_fill_price ?? 0),
    quantity: new BigNumber(order.qty),
    side: signOf(order.direction),
  }));
  const closed = trades.map(({ exit, quantity, position }) => ({
    price: exit,
    quantity,
    side: signOf(position.direction),
  }));
  // Fees and funding are negative when paid, so they are added, not subtracted.
  const costs = BigNumber.sum(0, ...trades.map(({ fee, funding }) => fee.plus(funding)));
  const expected = value(closed).minus(value(opened)).plus(costs).plus(10_000);
  // Each trade is booked in whole cents and may be off by half a cent, so the permitted difference
  // grows with their number.
  expect(Math.abs(expected.minus(balance()).toNumber())).toBeLessThan(trades.length * 0.005);
});

test('switching an exchange to split and back moves money and positions without changing the total', () => {
  const { account, moveTo, wait, setSplit } = startAt(100_000);
  account.place(marketOrder);
  const slots = () => equitySummary(account).per_exchange_slot;
  const total = () => equitySummary(account).equity_usd;
  const before = total();
  setSplit(true);
  wait(0);
  // The position ties up about 1,000 of the 10,000. Of the 9,000 that are left, half goes to the
  // wallet for bots. A precision of -2 allows a difference of up to 50, which covers the fee.
  const { bot, manual } = slots().bybit ?? {};
  // Half of the balance that the position leaves free.
  expect(Number(bot)).toBeCloseTo(4500, -2);
  expect(Number(manual) + Number(bot)).toBeCloseTo(Number(before), 6);
  // The scanner may trade the pair that is held by hand, because a split exchange gives it a
  // wallet of its own. Both positions must survive the return to one wallet, although such an
  // order would then be refused.
  account.place({ ...marketOrder, qty: '0.02' }, { source: 'AUTO' });
  moveTo(104_000);
  const richer = total();
  setSplit(false);
  wait(0);
  expect(total()).toBe(richer);
  expect(slots()).toEqual({ bybit: { manual: richer, bot: '0' } });
  expect(account.positions({})).toHaveLength(2);
  for (const { id } of account.positions({})) account.closePosition(id);
  const span = { from: 0, to: account.now() + 1 };
  const { capital_total_all, pnl_usd } = journalSummary(account, {
    span,
    filter: 'all',
    offset: 0,
    labelsOf: unlabelled,
  });
  // Moving money between the two wallets is neither a deposit nor a profit: the capital stays at
  // 10,000 and the gain equals that of the trades.
  expect(capital_total_all).toMatchObject({ modal: 10_000, real_pnl: pnl_usd, net_deposit: 0 });
});
