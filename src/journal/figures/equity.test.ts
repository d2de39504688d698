/*
 * Checks the equity curve of a period, the change shown beside it and the running result of trades
 * and bots. The first tests share one Jakarta day: its recorded points, its change and two trades
 * are bundled in `asked`, and most cases replace single fields in a copy. Recorded points are used
 * only if recording began early enough; otherwise the expected curve is a sum of closed trades
 * that still ends at the given change.
 */
import { expect, test } from 'vitest';
import { setTimeZone } from '#core/format/timeZone';
import type { EquityHistory } from '#records/equity';
import { sampleTrade } from '#records/sampleTrade';
import { datedLog } from './datedLog';
import type { EquityChange } from './equityChange';
import { equityChange } from './equityChange';
import { equityDeltaSeries } from './equityDeltaSeries';
import { tradeEquitySeries } from './tradeEquitySeries';

/** A day in Jakarta whose equity the service has recorded from noon on. */
const history: EquityHistory = {
  points: [1000, '1010', 995],
  window_start: '2026-03-01T17:00:00Z',
  window_end: '2026-03-02T17:00:00Z',
  data_from: '2026-03-02T05:00:00Z',
  net_flow_usd: 0,
};
/**
 * The amount equals the last recorded point minus the capital, 995 − 1000. The trades add up to 6
 * instead, so the tests can tell which figure ends the curve.
 */
const change: EquityChange = { amount: -5, roi: null, capital: 1000, since: null };
const entries = datedLog(
  [
    { ...sampleTrade, time: '09:15', pnl: 10 },
    { ...sampleTrade, time: '14:40', pnl: -4 },
  ],
  'daily',
  '2026-03-02',
);
/**
 * The offset of 420 minutes is UTC+7, which puts `now` at 16:05 on the user's clock.
 */
const asked = {
  period: 'daily',
  offset: 420,
  history,
  change,
  entries,
  bots: [],
  now: Date.parse('2026-03-02T09:05:00Z'),
} as const;

test('equity that was not recorded from the start is replaced by the sum of closed trades, hour by hour', () => {
  // At 16:05 the 17th hour has begun, so the curve has 17 steps and 18 values with the leading 0.
  // The trade of 09:15 belongs to step 9 and shows from value 10 on, the one of 14:40 from value
  // 15 on. The last sum, 6, gives way to the change of −5.
  expect(equityDeltaSeries(asked)).toEqual([...Array(10).fill(0), ...Array(5).fill(10), 6, 6, -5]);
});

// 18:00 UTC is one step of an hour after the start, the latest beginning that still counts as
// recorded. The base is 1000, whether taken from the capital or from the first point. A net flow
// of 50 lowers it to 950, which gives 50, 60 and 45, and the 45 is then replaced by −5. Without an
// amount the last point stays, and 995 − 1000 is −5 as well.
test.each([
  ['2026-03-01T18:00:00Z', {}, {}, [0, 10, -5]],
  ['2026-03-01T18:00:00Z', { capital: null }, {}, [0, 10, -5]],
  ['2026-03-01T18:00:00Z', {}, { net_flow_usd: 50 }, [50, 60, -5]],
  ['2026-03-01T18:00:00Z', { amount: null }, {}, [0, 10, -5]],
])('equity recorded since %s is drawn from the recorded points', (data_from, changed, flows, series) => {
  const followed = { ...history, data_from, ...flows };
  expect(equityDeltaSeries({ ...asked, history: followed, change: { ...change, ...changed } })).toEqual(series);
});

test('the curve of a month starts on the day from which capital is tracked', () => {
  const april = {
    ...history,
    window_start: '2026-03-31T17:00:00Z',
    window_end: '2026-04-30T17:00:00Z',
    data_from: null,
  };
  // The first trade closes a minute before tracking starts on 11 April, so its step is −1 and it
  // is dropped. The other two fall into the first and the last of the 20 remaining days.
  const trades = ['04-10 23:59', '04-11 00:00', '04-30 23:59'].map((time) => ({ ...sampleTrade, time, pnl: 1 }));
  const series = equityDeltaSeries({
    ...asked,
    period: 'monthly',
    history: april,
    change: { ...change, amount: 2, since: '2026-04-11' },
    entries: datedLog(trades, 'monthly', '2026-04-01'),
    now: Date.parse('2026-05-05'),
  });
  expect(series).toEqual([0, ...Array(19).fill(1), 2]);
});

test('while the history is loading, the curve is flat and ends at the change', () => {
  // Without a window the step length is NaN, so no trade finds a step and the curve keeps all 24
  // hours.
  expect(equityDeltaSeries({ ...asked, history: undefined })).toEqual([...Array(24).fill(0), -5]);
});

test('the equity change covers main and bot accounts, or is the profit where capital is not tracked', () => {
  const summary = { account: 'all', pnl_usd: 12.5, pnl_pct: 1.25, wins: 1, losses: 0, trades_total: 1 } as const;
  expect(equityChange(summary, 'daily')).toEqual({ amount: 12.5, roi: 1.25, capital: null, since: null });
  const rows = ['2026-02-03T10:00:00Z', '2026-01-09'].map((baseline_date) => ({ exchange: 'okx', baseline_date }));
  const told = {
    ...summary,
    capital_rows: rows,
    capital_total_period: { real_pnl: 1 },
    capital_total_all_period: { real_pnl: 7, modal: 100 },
  };
  // The total of all accounts wins over `capital_total_period`. It has no `roi_pct`, and `roi`
  // stays null instead of borrowing the 1.25 of the summary, which belongs to another amount. The
  // earliest baseline counts, cut to its day.
  expect(equityChange(told, 'weekly')).toEqual({ amount: 7, roi: null, capital: 100, since: '2026-01-09' });
  // For all time the totals of the period do not apply, so the amount falls back to `pnl_usd`.
  expect(equityChange(told, 'all-time').amount).toBe(12.5);
});

test('results of trades and bots add up in the order of the user’s clock, also over New Year', () => {
  setTimeZone('Asia/Jakarta');
  const week = ['12-31 23:10', '01-01 08:00'].map((time, index) => ({ ...sampleTrade, time, pnl: index ? -2 : 5 }));
  // 07:30 in Jakarta.
  const ts = Date.parse('2027-01-01T00:30:00Z') / 1000;
  const bot = {
    bot_id: 'b1',
    kind: 'grid',
    pair: 'BTCUSDT',
    exchange: 'okx',
    status: 'running',
    deleted: false,
    direction: null,
    created_at: ts,
    lifetime_pnl: null,
    window: { count: 1, wins: 1, losses: 0, pnl: 1, buy_fills: 0 },
    items: [],
    units_compact: [[ts, 1]],
  } as const;
  // The bot's +1 at 07:30 lands between the +5 of 31 December and the −2 of 08:00 on 1 January.
  // Sorted by month and day alone, January would come first.
  expect(tradeEquitySeries(datedLog(week, 'weekly', '2026-12-30'), [bot])).toEqual([0, 5, 6, 4]);
  // Even without results there are two points, which make a flat line.
  expect(tradeEquitySeries([], [])).toEqual([0, 0]);
});
