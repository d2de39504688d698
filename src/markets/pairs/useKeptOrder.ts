import { useState } from 'react';

interface Row {
  readonly id: string;
}

interface Order {
  readonly list: string;
  readonly ids: readonly string[];
}

/**
 * Rows stay where they are while their figures change, so that none moves away from under a finger; new ones join at the
 * end. Another list is sorted anew. While its figures are `isComing` its order is none to be kept.
 */
export function useKeptOrder<Item extends Row>(
  list: string,
  rows: readonly Item[],
  isComing: boolean,
): readonly Item[] {
  const [kept, setKept] = useState<Order>({ list: '', ids: [] });
  if (isComing) return rows;

  let shown = rows;
  if (kept.list === list && kept.ids.length > 0) {
    const places = new Map(kept.ids.map((id, place) => [id, place]));
    const placeOf = ({ id }: Item) => places.get(id) ?? kept.ids.length;
    shown = rows.toSorted((one, other) => placeOf(one) - placeOf(other));
  }
  const isSame =
    kept.list === list && kept.ids.length === shown.length && shown.every(({ id }, place) => id === kept.ids[place]);
  if (!isSame) setKept({ list, ids: shown.map(({ id }) => id) });
  return shown;
}
