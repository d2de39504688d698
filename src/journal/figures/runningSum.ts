/*
 * Adds up results into a curve one point longer than the list; unknown results add 0.
 */
import { numberOrNull } from '#base/numberOrNull';
import { withoutNoise } from './tally';

/** Running sum, starting at 0. */
export function runningSum(results: readonly unknown[]): readonly number[] {
  let sum = 0;
  const sums = [0];
  for (const result of results) {
    sum += numberOrNull(result) ?? 0;
    // Only the pushed value is rounded, so rounding does not pile up in `sum`.
    sums.push(withoutNoise(sum));
  }
  return sums;
}
