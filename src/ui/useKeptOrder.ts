import { useState } from 'react';

interface Row {
  readonly id: string;
}

interface Order {
  readonly list: string;
  readonly ids: readonly string[];
}

/**
 * Keeps rows in their places while their figures change, so that none moves away from under a finger. New rows are
 * added at the end, and one that returns gets its old place. For another `list`, and while `isHeld` is false, the order
 * of `rows` applies.
 */
export function useKeptOrder<Item extends Row>(
  list: string,
  rows: readonly Item[],
  isHeld = true,
  idOf = ({ id }: Item) => id,
): readonly Item[] {
  const [kept, setKept] = useState<Order>({ list: '', ids: [] });

  const isKept = isHeld && kept.list === list;
  const ids = [...new Set([...(isKept ? kept.ids : []), ...rows.map(idOf)])];
  const isSame = kept.list === list && ids.length === kept.ids.length && ids.every((id, at) => id === kept.ids[at]);
  if (!isSame) setKept({ list, ids });
  if (!isKept) return rows;
  const places = new Map(ids.map((id, place) => [id, place]));
  const placeOf = (row: Item) => places.get(idOf(row)) ?? 0;
  return rows.toSorted((one, other) => placeOf(one) - placeOf(other));
}
