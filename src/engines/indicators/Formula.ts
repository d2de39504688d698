import type { BarColumns } from './BarColumns';
import { type Column, withRoom } from './Column';

export type Rows<Name extends string = string> = { readonly [name in Name]: Column };

/**
 * How figures come from bars. Each row depends on the bars up to its own and on the rows before it alone, so that a
 * new bar, or a change of the last one, costs one row, and gives the very figures that all bars together would.
 */
export interface Formula<Name extends string = string> {
  /** What is shown, and what the next row needs to know. */
  readonly columns: readonly Name[];
  /** Works out the rows of the bars from one on. They are NaN until then. */
  fill(bars: BarColumns, rows: Rows<Name>, from: number): void;
}

/** The rows of all bars. Those before the first bar that changed are taken over from the last time. */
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
