/** A figure for each bar; NaN where a bar has none. */
export type Column = Float64Array;

/** Only for bars that are there: reading beside a column is slow, also for all later readers. */
export const at = (column: Column, bar: number): number => column[bar] ?? Number.NaN;

/** The same column with room for more bars. */
export function withRoom(column: Column, bars: number): Column {
  if (column.length >= bars) return column;
  const larger = new Float64Array(Math.max(bars, column.length * 1.5, 1024));
  larger.set(column);
  return larger;
}
