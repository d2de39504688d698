import type { BarColumns } from './BarColumns';
import { at } from './Column';

/** How far the price went in a bar, counted from the close before it. */
export function trueRange({ high, low, close }: BarColumns, bar: number): number {
  const top = at(high, bar);
  const bottom = at(low, bar);
  if (bar === 0) return top - bottom;
  const before = at(close, bar - 1);
  return Math.max(top - bottom, Math.abs(top - before), Math.abs(bottom - before));
}
