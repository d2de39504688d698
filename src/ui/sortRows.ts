import { useState } from 'react';
import type { Column } from './Column';

/** Column that a table is sorted by, and its direction. */
export interface Order {
  readonly id: string;
  readonly isDescending: boolean;
}

interface Options<Row> {
  readonly items: readonly Row[] | undefined;
  readonly keyOf: (row: Row) => string;
  readonly columns: readonly Column<Row>[];
  readonly order: Order | undefined;
}

interface Places {
  readonly order: Order | undefined;
  /** Number of all rows, since the service may list one twice. */
  readonly count: number;
  readonly of: ReadonlyMap<string, number>;
}

/**
 * Sorts the rows of a table. They keep their places while only their figures change, so that none moves away from under
 * a finger, and are sorted again when one is added or removed.
 */
export function useSteadyOrder<Row>({ items, keyOf, columns, order }: Options<Row>): readonly Row[] | undefined {
  const [kept, setKept] = useState<Places>({ order: undefined, count: 0, of: new Map() });
  const column = columns.find(({ id }) => id === order?.id);
  if (!items || !column?.sortBy) return items;
  // Names and times rarely change, so a row with a new one moves at once.
  if (!column.isFigure) return sortRows(items, column, order?.isDescending);

  let places = kept;
  if (kept.order !== order || kept.count !== items.length || !items.every((row) => kept.of.has(keyOf(row)))) {
    const sorted = sortRows(items, column, order?.isDescending);
    places = { order, count: items.length, of: new Map(sorted.map((row, place) => [keyOf(row), place])) };
    setKept(places);
  }
  const placeOf = (row: Row) => places.of.get(keyOf(row)) ?? 0;
  return items.toSorted((one, other) => placeOf(one) - placeOf(other));
}

function sortRows<Row>(rows: readonly Row[], column: Column<Row>, isDescending = false): readonly Row[] {
  return rows
    .map((row) => ({ row, value: column.sortBy?.(row) ?? null }))
    .sort((one, other) => {
      if (one.value === null || other.value === null) return Number(one.value === null) - Number(other.value === null);
      const way = one.value < other.value ? -1 : Number(one.value > other.value);
      return isDescending ? -way : way;
    })
    .map(({ row }) => row);
}
