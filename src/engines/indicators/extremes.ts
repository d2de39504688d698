import { at, type Column } from './Column';

/**
 * Index of the bar with the highest of the last `period` values. `before` is the result for the previous bar, or NaN.
 */
export function highestBar(column: Column, bar: number, period: number, before: number): number {
  if (before > bar - period) return at(column, bar) >= at(column, before) ? bar : before;
  let best = bar;
  for (let i = bar - 1; i > bar - period; i -= 1) if (at(column, i) > at(column, best)) best = i;
  return best;
}

/**
 * Index of the bar with the lowest of the last `period` values. `before` is the result for the previous bar, or NaN.
 */
export function lowestBar(column: Column, bar: number, period: number, before: number): number {
  if (before > bar - period) return at(column, bar) <= at(column, before) ? bar : before;
  let best = bar;
  for (let i = bar - 1; i > bar - period; i -= 1) if (at(column, i) < at(column, best)) best = i;
  return best;
}
