/*
 * Checks the practice account through its public actions, with prices simple enough to work out by
 * hand. Most set-ups start from one default order, on which each case overrides what matters to
 * it; bars are then played or actions called, and the account is inspected. The cases cover fees
 * and margin, which exit or order a bar triggers, refusals, sizing and statistics. Bar numbers
 * matter: orders are placed on bar 5, so the bars that should affect them come later.
 */
import { describe, expect, test } from 'vitest';
import { translate } from '#i18n/catalogue';
import { newPracticeAccount, type PracticeAccount, type PracticeResult } from './practiceAccount';
import { freeMargin, liquidationPrice } from './practiceMargin';
import {
  acceptPracticeOrder,
  cancelPracticeOrder,
  movePracticeOrder,
  type PracticeOrderRequest,
  setPracticeOrderSlTp,
} from './practiceOrders';
import { closePracticePosition, partialClosePractice, setPositionSlTp } from './practicePosition';
import { practiceQty } from './practiceQty';
import { equityCurve, practiceStats } from './practiceStats';
import { processPracticeBar } from './processPracticeBar';

/**
 * A valid market order for a long of 1 at 100 with leverage 10. It needs a margin of 10, and its
 * position is liquidated at 90.5.
 */
const order = (changes: Partial<PracticeOrderRequest> = {}): PracticeOrderRequest => ({
  side: 'long',
  type: 'market',
  qty: 1,
  leverage: 10,
  bar: 5,
  marketPrice: 100,
  ...changes,
});

function accountWith(...orders: readonly Partial<PracticeOrderRequest>[]): PracticeAccount {
  const account = newPracticeAccount();
  // The check on each order makes a refused set-up fail here, not later as a puzzling result.
  for (const changes of orders) expect(acceptPracticeOrder(account, order(changes)).ok).toBe(true);
  return account;
}

const bar = (low: number, high: number) => ({ low, high });

test('margin, fees and profit of a position from its first fill to its close', () => {
  const account = accountWith({});
  // The margin is 100 / 10 = 10, the liquidation price 100 × (1 − 0.095) = 90.5, and the opening
  // fee 100 × 0.00055 = 0.055.
  expect(account.position).toMatchObject({ entry: 100, margin: 10, liq: 90.5, feePaid: expect.closeTo(0.055) });
  // The opening fee has already left the balance. At 101 the position adds 1 of unrealised profit,
  // and its margin of 10 is taken off.
  expect(freeMargin(account, 101)).toBeCloseTo(10_000 - 0.055 + 1 - 10);

  const before = account.balance;
  expect(closePracticePosition(account, 110, 9)).toEqual({ ok: true });
  // The balance gains the profit of 10 less the closing fee of 110 × 0.00055 = 0.0605. The opening
  // fee was paid earlier, so it is missing from this difference.
  expect(account.balance - before).toBeCloseTo(9.9395);
  // The trade carries both fees, 0.055 + 0.0605 = 0.1155, which makes its result 9.8845. Its id is
  // `t2` because the order already took number 1 of the shared count.
  expect(account.trades).toEqual([
    expect.objectContaining({ id: 't2', pnl: expect.closeTo(9.8845), fee: expect.closeTo(0.1155), cause: 'manual' }),
  ]);
  expect(account.position).toBeNull();
});

test('adding to a position averages its entry, keeps its leverage and takes over only the exits that are given', () => {
  const account = accountWith({ sl: 95, tp: 120 }, { marketPrice: 110, leverage: 50, tp: 130 });
  // The entry is (100 + 110) / 2 = 105 and the margin 2 × 105 / 10 = 21, so the second order's
  // leverage of 50 has no effect. That order gives no stop, so 95 stays, while its target of 130
  // replaces 120.
  expect(account.position).toMatchObject({ qty: 2, entry: 105, leverage: 10, margin: 21, sl: 95, tp: 130 });
  // The liquidation price moves with the averaged entry: 105 × 0.905 = 95.025.
  expect(account.position?.liq).toBeCloseTo(95.025);
});

test('closing a part leaves the opening fee with the rest', () => {
  const account = accountWith({ qty: 2 });
  expect(partialClosePractice(account, 0.5, 110, 6)).toEqual({ ok: true });
  // Half of 2 is closed with a profit of 10, less only the closing fee of 0.0605. The opening fee
  // of 0.11 stays whole on the remaining position.
  expect(account.trades[0]).toMatchObject({ qty: 1, fee: expect.closeTo(0.0605), pnl: expect.closeTo(9.9395) });
  expect(account.position).toMatchObject({ qty: 1, margin: 10, feePaid: expect.closeTo(0.11) });
});

test('a loss larger than the balance leaves 0 and no debt', () => {
  const account = accountWith({ qty: 900 });
  // The loss is 900 × 50 = 45,000 against a balance of less than 10,000.
  closePracticePosition(account, 50, 6);
  expect(account.balance).toBe(0);
});

describe('what a bar does to a position', () => {
  // Positions open at 100 with leverage 10, so liquidation lies at 90.5 for a long and 109.5 for a
  // short. When a bar spans both the stop and that price, the one nearer to the entry wins. An
  // exit counts only if it lies within the bar's range: 80 to 85 contains neither 95 nor 90.5, so
  // that position stays open.
  test.each([
    { name: 'stop loss before take profit', exits: { sl: 95, tp: 105 }, range: bar(94, 106), exit: 95, cause: 'sl' },
    { name: 'liquidation before a wider stop', exits: { sl: 85 }, range: bar(84, 100), exit: 90.5, cause: 'liq' },
    { name: 'a nearer stop before liquidation', exits: { sl: 95 }, range: bar(84, 100), exit: 95, cause: 'sl' },
    { name: 'take profit', exits: { sl: 95, tp: 105 }, range: bar(99, 105), exit: 105, cause: 'tp' },
    { name: 'nothing where it jumps over every exit', exits: { sl: 95 }, range: bar(80, 85), exit: null },
    { name: 'a short’s nearer stop', side: 'short', exits: { sl: 105 }, range: bar(99, 120), exit: 105, cause: 'sl' },
    {
      name: 'a short’s liquidation',
      side: 'short',
      exits: { sl: 115 },
      range: bar(99, 120),
      exit: 109.5,
      cause: 'liq',
    },
  ] as const)('$name', ({ exits, range, exit, ...expected }) => {
    // Rows without a `side` are longs.
    const account = accountWith({ side: 'side' in expected ? expected.side : 'long', ...exits });
    processPracticeBar(account, range, 6);
    expect(account.trades).toEqual(
      exit === null ? [] : [expect.objectContaining({ exit, cause: expected.cause, closedBar: 6 })],
    );
  });
});

describe('what a bar does to an order', () => {
  // `at` is a range that fills the order, `missed` one that does not. A limit order also fills
  // when the whole bar lies beyond its price, as 80 to 90 does for a long at 100. Limit orders pay
  // the maker fee, 100 × 0.0002 = 0.02, and stop orders the taker fee, 0.055.
  test.each([
    { type: 'limit', side: 'long', price: 100, at: bar(80, 90), missed: bar(100.1, 120), fee: 0.02 },
    { type: 'limit', side: 'short', price: 100, at: bar(110, 120), missed: bar(80, 99.9), fee: 0.02 },
    { type: 'stop', side: 'long', price: 100, at: bar(100, 101), missed: bar(80, 99.9), fee: 0.055 },
    { type: 'stop', side: 'short', price: 100, at: bar(99, 100), missed: bar(100.1, 120), fee: 0.055 },
  ] as const)('$type $side', ({ at, missed, fee, ...request }) => {
    const account = accountWith(request);
    // Bar 5 is the bar the order was placed on, so it must not fill there even though the range
    // would allow it.
    processPracticeBar(account, at, 5);
    processPracticeBar(account, missed, 6);
    expect(account.orders[0]).toMatchObject({ status: 'pending', filledBar: null });
    processPracticeBar(account, at, 7);
    // The fill is at the order's price of 100, even where the bar never traded there.
    expect(account.orders[0]).toMatchObject({ status: 'filled', filledBar: 7, filledPrice: 100 });
    expect(account.position).toMatchObject({ entry: 100, openedBar: 7, feePaid: expect.closeTo(fee) });
  });

  test('the older of two opposite orders opens the position, the other is rejected', () => {
    const account = accountWith(
      { type: 'stop', side: 'short', price: 98 },
      { type: 'limit', side: 'long', price: 99, qty: 3 },
    );
    // The range of 97 to 99 reaches both orders. The short was placed first, so it opens, and the
    // long of 3 neither reduces nor reverses it.
    processPracticeBar(account, bar(97, 99), 6);
    expect(account.position).toMatchObject({ side: 'short', qty: 1 });
    expect(account.orders[1]).toMatchObject({
      status: 'rejected',
      reason: 'Ada posisi arah sebaliknya waktu order ke-trigger.',
    });
  });

  test('a position can open and close in one bar', () => {
    const account = accountWith({ type: 'limit', price: 99, sl: 98 });
    // The order fills at 99, and the same bar's low of 97 then reaches the stop at 98.
    processPracticeBar(account, bar(97, 100), 6);
    expect(account.trades).toEqual([expect.objectContaining({ openedBar: 6, closedBar: 6, exit: 98 })]);
  });
});

describe('a refused action says why and changes nothing', () => {
  const place = (changes: Partial<PracticeOrderRequest>) => (account: PracticeAccount) =>
    acceptPracticeOrder(account, order(changes));
  // Here `o1` is a filled order with an open long behind it; in `withLimit` below, `o1` is still
  // pending at 90.
  const withPosition = () => accountWith({});
  const withLimit = () => accountWith({ type: 'limit', price: 90 });

  // Several rows sit exactly on a limit, such as a stop at the entry price or a limit order moved
  // to the current price, because equality is refused too. The margin row needs 2000 × 100 / 10 =
  // 20,000.
  test.each([
    ['Jumlah harus lebih dari 0.', newPracticeAccount, place({ qty: 0 })],
    ['Jumlah harus lebih dari 0.', newPracticeAccount, place({ qty: Number.NaN })],
    ['Leverage harus lebih dari 0.', newPracticeAccount, place({ leverage: 0 })],
    ['Order limit/stop butuh harga.', newPracticeAccount, place({ type: 'limit' })],
    ['Masih ada posisi arah sebaliknya. Tutup dulu.', withPosition, place({ side: 'short' })],
    ['SL long harus DI BAWAH harga masuk.', newPracticeAccount, place({ sl: 100 })],
    ['SL long harus DI BAWAH harga masuk.', newPracticeAccount, place({ sl: Number.NaN })],
    ['SL short harus DI ATAS harga masuk.', newPracticeAccount, place({ side: 'short', sl: 99 })],
    ['TP long harus DI ATAS harga masuk.', newPracticeAccount, place({ type: 'limit', price: 90, tp: 90 })],
    ['TP short harus DI BAWAH harga masuk.', newPracticeAccount, place({ side: 'short', tp: 101 })],
    ['Margin kurang. Butuh 20000.00, bebas 10000.00.', newPracticeAccount, place({ qty: 2000 })],
    ['Order tidak ditemukan.', newPracticeAccount, (account) => cancelPracticeOrder(account, 'o1')],
    ['Order sudah filled.', withPosition, (account) => cancelPracticeOrder(account, 'o1')],
    [
      'Order limit long harus di BAWAH harga sekarang.',
      withLimit,
      (account) => movePracticeOrder(account, 'o1', 100, 100),
    ],
    [
      'SL long harus DI BAWAH harga masuk order.',
      withLimit,
      (account) => setPracticeOrderSlTp(account, 'o1', 91, null),
    ],
    ['TP long harus DI ATAS harga masuk order.', withLimit, (account) => setPracticeOrderSlTp(account, 'o1', null, 89)],
    ['Ga ada posisi terbuka.', newPracticeAccount, (account) => closePracticePosition(account, 100, 6)],
    ['Ga ada posisi terbuka.', newPracticeAccount, (account) => partialClosePractice(account, 0.5, 100, 6)],
    ['Harga sekarang belum ada.', newPracticeAccount, place({ marketPrice: 0 })],
    ['Harga sekarang belum ada.', withPosition, (account) => closePracticePosition(account, 0, 6)],
    ['Harga sekarang belum ada.', withPosition, (account) => partialClosePractice(account, 0.5, Number.NaN, 6)],
    ['Porsi harus antara 0 dan 1.', withPosition, (account) => partialClosePractice(account, 1, 100, 6)],
    [
      'SL ada di sisi yang salah dari harga sekarang.',
      withPosition,
      (account) => setPositionSlTp(account, 100, null, 100),
    ],
    [
      'TP ada di sisi yang salah dari harga sekarang.',
      withPosition,
      (account) => setPositionSlTp(account, 99, 100, 100),
    ],
  ] satisfies [string, () => PracticeAccount, (account: PracticeAccount) => PracticeResult][])(
    '%s',
    (text, start, act) => {
      const account = start();
      // Actions change the account in place, so the comparison needs a deep copy taken beforehand.
      const before = structuredClone(account);
      const result = act(account);
      // An action that succeeds makes the left side `false`, which matches no text, so the test
      // fails.
      expect(!result.ok && translate(result.reason.key, result.reason.values)).toBe(text);
      // This includes `seq`, so a refused order must not use up an id.
      expect(account).toEqual(before);
    },
  );
});

test('a pending order can be moved, given exits and cancelled', () => {
  const account = accountWith({ type: 'stop', side: 'short', price: 95 });
  expect(movePracticeOrder(account, 'o1', 96, 100).ok).toBe(true);
  // The exits are checked against the moved price of 96: for a short the stop of 97 lies above it
  // and the target of 90 below.
  expect(setPracticeOrderSlTp(account, 'o1', 97, 90).ok).toBe(true);
  expect(cancelPracticeOrder(account, 'o1').ok).toBe(true);
  expect(account.orders[0]).toMatchObject({ price: 96, sl: 97, tp: 90, status: 'cancelled' });
  // The bar spans 96, so the order would fill here if cancelling had not taken effect.
  processPracticeBar(account, bar(80, 120), 6);
  expect(account.position).toBeNull();
});

test.each([
  ['risiko', 100, 98, 25],
  ['risiko', 100, null, 0],
  ['risiko', 100, 100, 0],
  ['nominal', 100, null, 1],
  ['nominal', 0, null, 0],
] as const)('sizing by %s at %d with the stop %s orders %d', (mode, price, stop, qty) => {
  expect(practiceQty(mode, 100, 50, price, stop)).toBe(qty);
});

test('without leverage no price liquidates', () => {
  expect(liquidationPrice('long', 100, 0, 0.005)).toBe(0);
  expect(liquidationPrice('short', 100, 0, 0.005)).toBe(Number.POSITIVE_INFINITY);
});

test('statistics and balance curve follow from the closed trades', () => {
  const account = newPracticeAccount({ saldoAwal: 500, feeTaker: 0 });
  // Without trades there is no loss to divide by, so the profit factor is null while the other
  // figures here are 0.
  expect(practiceStats(account)).toMatchObject({ count: 0, winrate: 0, profitFactor: null, maxDrawdown: 0 });
  // Each round opens at 100 and closes before the next, giving results of 10, −20, −5, 30 and 0.
  for (const price of [110, 80, 95, 130, 100]) {
    acceptPracticeOrder(account, order());
    closePracticePosition(account, price, 6);
  }
  // The curve starts with the opening balance and has one more point per trade, even for a result
  // of 0.
  expect(equityCurve(account)).toEqual([500, 510, 490, 485, 515, 515]);
  // The break-even trade counts in the total but is neither a win nor a loss, so the win rate is 2
  // / 5. The profit factor is 40 / 25 = 1.6, and the largest drop runs from 510 to 485.
  expect(practiceStats(account)).toEqual({
    count: 5,
    wins: 2,
    losses: 2,
    winrate: 0.4,
    pnlTotal: 15,
    feeTotal: 0,
    averageWin: 20,
    averageLoss: -12.5,
    profitFactor: 1.6,
    maxDrawdown: 25,
  });
});
