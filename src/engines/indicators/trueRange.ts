import type { BarColumns } from './BarColumns';
import { at } from './Column';

/** Distance between the highest and the lowest price of a bar, the previous close included. */
export function trueRange({ high, low, close }: BarColumns, bar: number): number {
  const top = at(high, bar);
  const bottom = at(low, bar);
  if (bar === 0) return top - bottom;
  const before = at(close, bar - 1);
  return Math.max(top - bottom, Math.abs(top - before), Math.abs(bottom - before));
}
