/*
 * Checks the narrowing of months and the choice of the best and worst one on a single year,
 * feeding the output of the first into the second.
 */
import { expect, test } from 'vitest';
import { MONTH_ABBREVIATIONS } from '#journal/figures/days';
import { bestAndWorstMonth, narrowedMonths } from './yearMonths';

/**
 * Twelve months without results, so any figure in the output must come from the second argument.
 */
const YEAR = MONTH_ABBREVIATIONS.map((month) => ({ month, pnl: null, trades: 0, wr: null }));

test('months show the filtered trades only, and the earlier of two equal months is the best', () => {
  // Two wins out of three decided trades give 66.67; the fourth trade is counted but leaves the
  // rate alone. February and March share this object to make the tie.
  const won = { pnl: 5, trades: 4, wins: 2, losses: 1 };
  const months = narrowedMonths(YEAR, { 2: won, 3: won, 12: { pnl: 0, trades: 1, wins: 0, losses: 0 } });
  expect([months[1], months[3], months[11]]).toEqual([
    { month: 'Feb', pnl: 5, trades: 4, wr: 66.67 },
    { month: 'Apr', pnl: null, trades: 0, wr: null },
    { month: 'Dec', pnl: 0, trades: 1, wr: null },
  ]);
  // December is the worst with 0, because months with null take no part.
  expect(bestAndWorstMonth(months).map(({ name }) => name)).toEqual(['Feb', 'Dec']);
  expect(bestAndWorstMonth(YEAR)).toEqual([
    { name: null, pnl: null },
    { name: null, pnl: null },
  ]);
});
