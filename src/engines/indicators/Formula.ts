import type { BarColumns } from './BarColumns';
import { type Column, withRoom } from './Column';

export type Rows<Name extends string = string> = { readonly [name in Name]: Column };

/**
 * Calculates an indicator from bars, one row of values per bar. A row depends only on the bars up to its own and on the
 * rows before it. A new or changed last bar therefore costs one row, and gives exactly the values of a full
 * calculation.
 */
export interface Formula<Name extends string = string> {
  /** Columns that are shown, and those that the next row needs. */
  readonly columns: readonly Name[];
  /** Calculates the rows from the bar `from` on, which are NaN until then. */
  fill(bars: BarColumns, rows: Rows<Name>, from: number): void;
}

/** Rows of all bars. Those before `from`, the first changed bar, are taken over from `before`. */
export function workOut(formula: Formula, bars: BarColumns, from = 0, before: Rows = {}): Rows {
  const rows: Rows = Object.fromEntries(
    formula.columns.map((name) => {
      const column = withRoom(before[name] ?? new Float64Array(), bars.count);
      return [name, column.fill(Number.NaN, from)];
    }),
  );
  if (from < bars.count) formula.fill(bars, rows, from);
  return rows;
}
