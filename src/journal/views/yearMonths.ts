/*
 * Rebuilds a year's months from filtered trades and finds the best and the worst. Both functions
 * go by position, so the list must start with January and leave no month out. A null result means
 * no trades and is kept apart from 0.
 */
import type { aggregateByDayMonthReason } from '#journal/figures/aggregateByDayMonthReason';
import { MONTH_ABBREVIATIONS } from '#journal/figures/days';
import { toCents } from '#journal/figures/tally';
import type { JournalHeatmap } from '#records/journal';

type ByMonth = ReturnType<typeof aggregateByDayMonthReason>['byMonth'];
type Months = JournalHeatmap['months'];

/** Months of a year, with the results of filtered trades only. */
export const narrowedMonths = (months: Months, byMonth: ByMonth): Months =>
  months.map(({ month }, index) => {
    // Keys count from 1 and positions from 0: February is at index 1 under key 2.
    const found = byMonth[index + 1];
    if (!found) return { month, pnl: null, trades: 0, wr: null };
    const { pnl, trades, wins, losses } = found;
    // Trades that neither won nor lost stay out of the rate. With none decided it is null, which
    // avoids dividing 0 by 0.
    return { month, pnl, trades, wr: wins + losses > 0 ? toCents((wins / (wins + losses)) * 100) : null };
  });

interface MonthResult {
  readonly name: string | null;
  readonly pnl: number | null;
}

/** The earlier of equal months wins. */
export function bestAndWorstMonth(months: Months): readonly [best: MonthResult, worst: MonthResult] {
  // The name is looked up before empty months are dropped, while the index still tells the month.
  const known = months.flatMap(({ pnl }, index) =>
    pnl === null ? [] : [{ name: MONTH_ABBREVIATIONS[index] ?? null, pnl }],
  );
  const none = { name: null, pnl: null };
  // Sorting is stable, which keeps equal months in calendar order in both directions. A single
  // known month is both best and worst.
  return [
    known.toSorted((one, other) => other.pnl - one.pnl)[0] ?? none,
    known.toSorted((one, other) => one.pnl - other.pnl)[0] ?? none,
  ];
}
