/*
 * Checks how a backtest's raw result becomes prices, equity and trades: long trade lists are
 * thinned out, and unusable entries are dropped.
 */
import { expect, test } from 'vitest';
import { backtestCourse } from './backtestCourse';

const tradesAt = (times: readonly number[]) => times.map((time) => ({ time, side: 'BUY' }));
const seconds = (count: number) => Array.from({ length: count }, (_, time) => time + 1);

// The step is the count divided by 60, rounded up. For 61 trades it is 2, which keeps the indexes
// 0, 2, … 60, so 31 trades.
test.each([
  [60, 60],
  [61, 31],
  [120, 60],
  [121, 41],
])('of %i trades %i are drawn', (count, expected) => {
  const price_series = [0, 1000].map((time) => ({ time, value: 1 }));
  expect(backtestCourse({ price_series, buys: tradesAt(seconds(count)) }).trades).toHaveLength(expected);
});

test('invalid entries, duplicates and trades outside the tested days are left out', () => {
  const course = backtestCourse({
    price_series: [{ time: 20, value: '2' }, null, { time: 10, value: 1 }, { time: 20, value: 3 }, { time: 30 }],
    equity_series: [
      { time: 15, value: 100 },
      { time: 19, value: 101 },
    ],
    buys: [...tradesAt([9, 10]), { time: 20, side: 'SELL' }, ...tradesAt([20, 21])],
  });
  // The first entry for a time wins, so 20 keeps the value '2' and the SELL. At 10 no equity is
  // known yet; at 20 the value from 19 still applies.
  expect(course).toEqual({
    prices: [
      { time: 10, value: 1 },
      { time: 20, value: 2 },
    ],
    equity: [Number.NaN, 101],
    trades: [
      { time: 10, side: 'BUY' },
      { time: 20, side: 'SELL' },
    ],
  });
  expect(backtestCourse({ price_series: 'none' })).toEqual({ prices: [], equity: [], trades: [] });
});
