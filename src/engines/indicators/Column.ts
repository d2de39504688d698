/** A value for each bar; NaN where there is none. */
export type Column = Float64Array;

/** Value of a bar. Reading beyond the end of a column is slow, and makes all later reads slow too. */
export const at = (column: Column, bar: number): number => column[bar] ?? Number.NaN;

/** The column itself, or a larger copy if it has no room for `bars` values. */
export function withRoom(column: Column, bars: number): Column {
  if (column.length >= bars) return column;
  const larger = new Float64Array(Math.max(bars, column.length * 1.5, 1024));
  larger.set(column);
  return larger;
}
