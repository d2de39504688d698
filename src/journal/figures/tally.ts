import { numberOrNull } from '#base/numberOrNull';

/** What some trades came to. */
export interface Tally {
  readonly pnl: number;
  readonly count: number;
  readonly wins: number;
  readonly losses: number;
}

/** Sums of amounts have a few digits that only reckoning has left: with them, +0.3 and −0.3 would be a loss. */
export const withoutNoise = (sum: number): number => Math.round(sum * 1e8) / 1e8 + 0;

/** A half goes up, also below zero. */
export const toCents = (amount: number): number => Math.round(withoutNoise(amount * 100)) / 100 + 0;

/** Counts results. One of nothing is neither won nor lost. Exchanges tell fractions of cents, so their sum has some too. */
export function tallyOf(results: readonly unknown[]): Tally {
  let [pnl, wins, losses] = [0, 0, 0];
  for (const each of results) {
    const result = numberOrNull(each) ?? 0;
    pnl += result;
    if (result > 0) wins += 1;
    else if (result < 0) losses += 1;
  }
  return { pnl: withoutNoise(pnl), count: results.length, wins, losses };
}

const sumOf = (amounts: readonly number[]) => amounts.reduce((sum, each) => sum + each, 0);

/** In whole cents, to be shown. */
export const joinTallies = (tallies: readonly Tally[]): Tally => ({
  pnl: toCents(sumOf(tallies.map(({ pnl }) => pnl))),
  count: sumOf(tallies.map(({ count }) => count)),
  wins: sumOf(tallies.map(({ wins }) => wins)),
  losses: sumOf(tallies.map(({ losses }) => losses)),
});
