import { numberOrNull } from '#base/numberOrNull';

/** Result and counts of a group of trades. */
export interface Tally {
  readonly pnl: number;
  readonly count: number;
  readonly wins: number;
  readonly losses: number;
}

/** Removes floating-point noise, which could turn the sum of +0.3 and −0.3 into a loss. */
export const withoutNoise = (sum: number): number => Math.round(sum * 1e8) / 1e8 + 0;

/** Rounds to whole cents. Half a cent is rounded up, also below zero. */
export const toCents = (amount: number): number => Math.round(withoutNoise(amount * 100)) / 100 + 0;

/**
 * Sums and counts results; 0 is neither a win nor a loss. The sum keeps the fractions of cents that exchanges report.
 */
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

/** Sum of tallies, rounded to whole cents for display. */
export const joinTallies = (tallies: readonly Tally[]): Tally => ({
  pnl: toCents(sumOf(tallies.map(({ pnl }) => pnl))),
  count: sumOf(tallies.map(({ count }) => count)),
  wins: sumOf(tallies.map(({ wins }) => wins)),
  losses: sumOf(tallies.map(({ losses }) => losses)),
});
