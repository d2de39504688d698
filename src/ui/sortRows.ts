import type { Column } from './Column';

/** Column that a table is sorted by, and its direction. */
export interface Order {
  readonly id: string;
  readonly isDescending: boolean;
}

/** Sorts the rows of a table. They stay as they are without an order; a descending one also reverses equal rows. */
export function sortRows<Row>(rows: readonly Row[], columns: readonly Column<Row>[], order?: Order): readonly Row[] {
  const column = columns.find(({ id }) => id === order?.id);
  if (!column?.sortBy) return rows;
  return (order?.isDescending ? rows.toReversed() : rows)
    .map((row) => ({ row, value: column.sortBy?.(row) ?? null }))
    .sort((one, other) => {
      if (one.value === null || other.value === null) return Number(one.value === null) - Number(other.value === null);
      const way = one.value < other.value ? -1 : Number(one.value > other.value);
      return order?.isDescending ? -way : way;
    })
    .map(({ row }) => row);
}
