/*
 * Runs trades, deposits and changes of wallets on a simulated account and checks that its trades,
 * balance, equity and summaries tell the same story. Each test moves prices with `setPrice` or
 * `leap` and the clock with `wait`, then asks for reports. The order of these steps matters, since
 * the expected figures depend on when a price, a deposit or a key came in.
 */
import BigNumber from 'bignumber.js';
import { expect, test } from 'vitest';
import { HOUR } from '#base/durations';
import { fundingRate } from '#service/prices/funding';
import { pairNamed } from '#service/prices/pairs';
import { askedSpan } from '#service/routes/askedSpan';
import { marketOrder, testAccount, unlabelled } from '#service/world/exchange/testAccount';
import { equityHistory, equitySummary, realisedToday } from './equityReport';
import { journalPeriod } from './journalPeriod';
import { journalSummary } from './journalSummary';
import { tradeRecord } from './journalTrade';

const BTC = pairNamed('BTCUSDT');

// The four results add up to 146.22 + 77.76 - 64.45 - 225.47 = -65.94, and the balance, the
// realised result and the capital report must all arrive at it from 10,000.
test('balance, log, report and equity agree with a day calculated by hand', () => {
  const { account, prices, leap, balance } = testAccount();
  prices.setPrice(BTC, 100_000);
  // The opening fee is 5.50. First a long, then a short with so much leverage that it is liquidated before its stop.
  account.place({ ...marketOrder, sl_price: '98000' }, { targets: ['103000', '106000'] });
  // Passes the first target of 103,000 but not the second, so half of the position is closed. Of
  // the other 0.05, 0.02 is closed by hand and 0.03 is left for the stop.
  leap(BTC, 104_000);
  const [{ id } = { id: '' }] = account.positions({});
  account.closePart(id, '0.02');
  leap(BTC, 97_000);
  account.place({
    ...marketOrder,
    direction: 'short',
    type: 'limit',
    price: '99000',
    qty: '0.05',
    leverage: 20,
    sl_price: '110000',
  });
  // Above the limit of 99,000, so the short is filled. The next leap passes its liquidation price,
  // while the stop at 110,000 stays out of reach.
  leap(BTC, 99_500);
  leap(BTC, 105_000);

  const trades = account.book.trades().map((trade) => tradeRecord(trade));
  expect(trades).toMatchObject([
    // Bought at the ask, 100,000.1. 150 earned; 2.75 for half of the opening and 0.02 % of 5,150.
    { close_reason: 'TP_HIT', qty: 0.05, exit: 103_000, pnl_fee: -3.78, pnl: 146.22 },
    // 80 earned; 1.10 and 0.055 % of 2,080.
    { close_reason: 'MANUAL', qty: 0.02, exit: 104_000, pnl_fee: -2.24, pnl: 77.76 },
    // The stop slips by 0.04 %. 61.18 lost; 1.65 and 0.055 % of 2,938.82.
    { close_reason: 'SL_HIT', qty: 0.03, exit: 97_960.8, pnl_fee: -3.27, pnl: -64.45 },
    // Liquidated at 99,000 x 1.05 / 1.005: 221.64 lost; 0.02 % of 4,950 and 0.055 % of 5,171.64.
    { close_reason: 'LIQUIDATION', qty: 0.05, exit: 103_432.8, pnl_fee: -3.83, pnl: -225.47 },
  ]);
  expect(balance()).toBe(9934.06);
  expect(realisedToday(account, 0).toNumber()).toBe(-65.94);
  expect(equitySummary(account)).toMatchObject({
    equity_usd: '9934.06',
    per_exchange_slot_free: { bybit: { manual: '9934.06' } },
  });
  const span = journalPeriod({ period: 'daily' }, account.now(), 0);
  // Two of four trades won. The profit factor is 223.98 / 289.92 = 0.77. The expectancy is -65.94
  // / 4 = -16.485, which becomes -16.48 because half a cent is rounded up.
  expect(journalSummary(account, { span, filter: 'all', offset: 0, labelsOf: unlabelled })).toMatchObject({
    pnl_usd: -65.94,
    trades_total: 4,
    win_rate: 50,
    gross_win: 223.98,
    gross_loss: 289.92,
    profit_factor: 0.77,
    expectancy: -16.48,
    avg_win: 111.99,
    avg_loss: -144.96,
    capital_total_period: { modal: 10_000, equity_now: 9934.06, real_pnl: -65.94, roi_pct: -0.66, net_deposit: 0 },
  });
});

test('a position pays or receives funding every eight hours', () => {
  const { account, prices, wait } = testAccount();
  const order = { ...marketOrder, sl_price: '10', leverage: 1, qty: '0.01' } as const;
  account.place(order);
  // From 10:37:25 until 16:00:00.
  wait(5 * HOUR + 22 * 60 + 35);
  // Taken before closing, as the moment at which funding is due. The rate and price expected below
  // are those of one second earlier.
  const due = prices.now();
  const [{ id } = { id: '' }] = account.positions({});
  account.closePosition(id);
  // The rate is a percentage, hence the division by 100. A positive cost is paid by the long and
  // so appears as negative funding.
  const cost = (prices.priceOf(BTC, due - 1) * 0.01 * fundingRate(BTC, due - 1)) / 100;
  expect(account.book.trades()[0]?.funding).toEqual(new BigNumber(-cost).dp(2));
  // Without this, a rate of zero would let the test pass with no funding at all.
  expect(cost).not.toBe(0);
});

test('a trade that is closed in the first second of a day belongs to that day in all figures', () => {
  const { account, prices, wait } = testAccount();
  prices.setPrice(BTC, 100_000);
  account.place(marketOrder);
  // From 10:37:25 this leads to exactly 00:00:00, which the next line makes sure of. At any other
  // second the test would miss the boundary.
  wait(13 * HOUR + 22 * 60 + 35);
  expect(prices.now() % (24 * HOUR)).toBe(0);
  const [{ id } = { id: '' }] = account.positions({});
  account.closePosition(id);
  wait(60);
  const span = journalPeriod({ period: 'daily' }, account.now(), 0);
  // Ends at the very second at which today begins. A trade closed then must be counted once, not
  // twice or never.
  const before = { from: span.from - 24 * HOUR, to: span.from };
  const [today, yesterday] = [span, before].map((each) =>
    journalSummary(account, { span: each, filter: 'all', offset: 0, labelsOf: unlabelled }),
  );
  expect([today?.trades_total, yesterday?.trades_total]).toEqual([1, 0]);
  // The position was open across midnight, so its effect on equity can be spread over both days,
  // while its whole result counts on the day of closing. Only the sum of both days has to match.
  const earned = [today, yesterday].map((each) => new BigNumber(each?.capital_total_period?.real_pnl ?? 0));
  expect(BigNumber.sum(...earned).toNumber()).toBe(today?.pnl_usd);
  // What one day ends with, the next has to begin with.
  expect(today?.capital_total_period?.modal).toBe(yesterday?.capital_total_period?.equity_now);
});

test('a drawdown has the same size in all periods around it, with deposits and open positions, also without a key', () => {
  const { account, prices, wallet, leap, wait, revokeKeys } = testAccount();
  // Builds the span anew at each call, so the same period can be asked for again after the clock
  // has moved.
  const fallIn = (period: string) => {
    const span = askedSpan({ period }, account);
    return journalSummary(account, { span, filter: 'all', offset: 0, labelsOf: unlabelled }).max_drawdown_pct;
  };
  wait(1);
  account.book.deposit(wallet, 10_000, prices.now());
  prices.setPrice(BTC, 100_000);
  account.place({ ...marketOrder, leverage: 2 });
  leap(BTC, 110_000);
  leap(BTC, 91_000);
  // The price recovers, so the fall can't be seen from the equity at either end of the day, only
  // from what lies between.
  leap(BTC, 110_000);
  // From 21,000 to 19,100 USDT.
  const fall = fallIn('daily');
  // 1,900 of 21,000 is 9.05 %.
  expect(fall).toBeCloseTo(9.05, 1);
  wait(24 * HOUR);
  // The new day has to start with a peak of its own and not inherit the fall of the day before.
  expect(fallIn('daily')).toBeLessThan(5);
  // The later deposit must not shrink the earlier fall, which is measured against the capital of
  // its own time. Nor may it vanish with the keys.
  account.book.deposit(wallet, 10_000, prices.now());
  revokeKeys();
  expect(['weekly', 'monthly', 'yearly', 'all-time'].map(fallIn)).toEqual([fall, fall, fall, fall]);
});

test('closed trades are a share of the same capital as the ROI, with later deposits and money moved to bots', () => {
  const { account, prices, wallet, leap, setSplit, wait } = testAccount();
  wait(1);
  account.book.deposit(wallet, 10_000, prices.now());
  setSplit(true);
  prices.setPrice(BTC, 100_000);
  account.place(marketOrder);
  leap(BTC, 110_000);
  const [{ id } = { id: '' }] = account.positions({});
  account.closePosition(id);
  const span = askedSpan({ period: 'all-time' }, account);
  const report = journalSummary(account, { span, filter: 'all', offset: 0, labelsOf: unlabelled });
  expect(report.capital_total_all).toMatchObject({ modal: 20_000, real_pnl: report.pnl_usd });
  // The capital is 10,000 at first plus 10,000 deposited, so the percentage is pnl / 20,000 x 100,
  // or pnl / 200.
  expect(report.pnl_pct).toBeCloseTo(report.pnl_usd / 200, 3);
});

test('a period in the future has no result, even while a position is open', () => {
  const { account, prices } = testAccount();
  prices.setPrice(BTC, 100_000);
  account.place(marketOrder);
  const now = account.now();
  // Lies wholly after now, so neither the closed trades nor the open position may add anything to
  // it.
  const tomorrow = { from: now + 24 * HOUR, to: now + 48 * HOUR };
  const report = journalSummary(account, { span: tomorrow, filter: 'all', offset: 0, labelsOf: unlabelled });
  expect(report).toMatchObject({ pnl_usd: 0, capital_total_all_period: { real_pnl: 0, roi_pct: 0 } });
});

test('the money on a second exchange is no profit', () => {
  const { account, addKey, wait } = testAccount();
  // The account is older than a day when the second key arrives, so the change over 24 hours looks
  // back to a time with only one exchange.
  wait(30 * HOUR);
  addKey('okx');
  wait(HOUR);
  expect(equitySummary(account)).toMatchObject({ equity_usd: '20000', change_24h_usd: 0, pnl_all_time_pct: 0 });
  const span = journalPeriod({ period: 'daily' }, account.now(), 0);
  const { capital_total_period: capital } = journalSummary(account, {
    span,
    filter: 'all',
    offset: 0,
    labelsOf: unlabelled,
  });
  // The second 10,000 counts as capital from the start of the period, neither as a deposit nor as
  // profit.
  expect(capital).toMatchObject({ modal: 20_000, real_pnl: 0, net_deposit: 0 });
  // A set leaves one value only if the equity is 20,000 at every point, also at those before the
  // key was added.
  expect(new Set(equityHistory(account, span, true).points)).toEqual(new Set([20_000]));
});

test('restarting the capital of one wallet resets its result, and keeps that of others and of earlier days', () => {
  const { account, prices, leap, setSplit, wait } = testAccount();
  prices.setPrice(BTC, 100_000);
  account.place(marketOrder);
  leap(BTC, 105_000);
  // Fixed before the clock moves on, so that the first day can be reported again after the
  // restart.
  const first = journalPeriod({ period: 'daily' }, account.now(), 0);
  wait(24 * HOUR);
  setSplit(true);
  wait(1);
  // With 14 hours added, 10:37 UTC is 00:37 on the next day. The dates expected below are
  // therefore local ones, not those in UTC.
  const report = (span = journalPeriod({ period: 'daily' }, account.now(), 0)) =>
    journalSummary(account, { span, filter: 'all', offset: 14 * HOUR, labelsOf: unlabelled });
  const { capital_rows: before = [], capital_total_period: firstDay } = report(first);
  account.capital.restart('bybit', 'manual');
  const { capital_rows: rows = [], capital_rows_period: today = [], trailing_bot_balances: ofBots } = report();
  const [main, bots] = rows;
  // The equity before the restart becomes the new capital, so the result starts again from zero.
  expect(main).toMatchObject({
    modal: before[0]?.equity_now,
    real_pnl: 0,
    net_deposit: 0,
    baseline_date: '2026-05-16',
  });
  expect(today[0]).toMatchObject({ modal: main?.equity_now, real_pnl: 0 });
  // The wallet of the bots was not restarted, so its row is the same as before.
  expect([bots, ofBots]).toEqual([before[1], { bybit: bots?.equity_now }]);
  expect(report(first).capital_total_period).toEqual(firstDay);
  // This account has no wallet on that exchange.
  expect(() => account.capital.restart('okx', 'manual')).toThrow(expect.objectContaining({ status: 404 }));

  account.capital.restart('all', 'manual');
  expect(report()).toMatchObject({ capital_total_all: { real_pnl: 0 }, capital_registered_at: '2026-05-16' });
});
