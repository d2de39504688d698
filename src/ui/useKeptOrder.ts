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
 * added at the end. For another `list`, and while `isHeld` is false, the order of `rows` applies.
 */
export function useKeptOrder<Item extends Row>(
  list: string,
  rows: readonly Item[],
  isHeld = true,
  idOf = ({ id }: Item) => id,
): readonly Item[] {
  const [kept, setKept] = useState<Order>({ list: '', ids: [] });

  let shown = rows;
  if (isHeld && kept.list === list && kept.ids.length > 0) {
    const places = new Map(kept.ids.map((id, place) => [id, place]));
    const placeOf = (row: Item) => places.get(idOf(row)) ?? kept.ids.length;
    shown = rows.toSorted((one, other) => placeOf(one) - placeOf(other));
  }
  const isSame =
    kept.list === list &&
    kept.ids.length === shown.length &&
    shown.every((row, place) => idOf(row) === kept.ids[place]);
  if (!isSame) setKept({ list, ids: shown.map(idOf) });
  return shown;
}
