// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { sampleTrade } from '#records/sampleTrade';
import { loadTradeLogColumns } from './chosenColumns';
import { countByR } from './rBuckets';
import { USUAL_COLUMNS } from './tradeLogColumns';

test('a result on the border of two bars counts in the better one', () => {
  // Each limit belongs to the bar above it: −3 leaves '<−3R', 0.1 leaves '0R' for '+1R', and 3
  // lands in '>+3R'.
  const results = [-3.01, -3, -2, -1, -0.1, 0.09, 0.1, 1, 2, 3, null];
  const { buckets, rated, unrated, average } = countByR(
    results.map((r_multiple) => ({ trade: { ...sampleTrade, r_multiple }, time: '', closed: null })),
  );
  expect(buckets.map(({ label, count }) => `${label}: ${count}`).join(', ')).toBe(
    '<−3R: 1, −3R: 1, −2R: 1, −1R: 1, 0R: 2, +1R: 1, +2R: 1, +3R: 1, >+3R: 1, Unrated: 1',
  );
  expect([rated, unrated]).toEqual([10, 1]);
  // The ten rated results add up to −2.92, and the null one is left out of the divisor too. An
  // empty list must give 0, not NaN.
  expect(average).toBeCloseTo(-0.292);
  expect(countByR([]).average).toBe(0);
});

// Unknown ids are dropped and an empty choice is respected, but anything other than a JSON array
// falls back to the default columns.
test.each([
  ['["pnl","nothing","time"]', ['pnl', 'time']],
  ['[]', []],
  ['{"pnl":true}', USUAL_COLUMNS],
  ['[', USUAL_COLUMNS],
])('the stored columns %s are shown as %j', (stored, shown) => {
  window.localStorage.setItem('journal_trade_log_cols_v1', stored);
  expect(loadTradeLogColumns()).toEqual(shown);
});
