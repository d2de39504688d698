import { toCents } from './tally';

type Key = string | number;
export type Told<Thing> = { readonly [key: string]: Thing };

/**
 * Groups items by key, in order of appearance, and maps each group. Keys may be any text of a user, even `__proto__`.
 */
export function tellByKey<Thing, Answer>(
  things: Iterable<Thing>,
  keysOf: (thing: Thing) => readonly Key[],
  tell: (lot: readonly Thing[], key: string) => Answer,
): Told<Answer> {
  const lots = new Map<Key, Thing[]>();
  for (const thing of things) {
    for (const key of keysOf(thing)) {
      const lot = lots.get(key);
      if (lot) lot.push(thing);
      else lots.set(key, [thing]);
    }
  }
  return Object.fromEntries([...lots].map(([key, lot]) => [key, tell(lot, `${key}`)]));
}

/** Sums amounts by key, in whole cents. Items without a key are left out. */
export function sumByKey<Thing>(
  things: Iterable<Thing>,
  keyOf: (thing: Thing) => Key | null | undefined,
  amountOf: (thing: Thing) => number,
): Told<number> {
  const sums = new Map<Key, number>();
  for (const thing of things) {
    const key = keyOf(thing);
    if (key !== null && key !== undefined && key !== '') sums.set(key, (sums.get(key) ?? 0) + amountOf(thing));
  }
  return Object.fromEntries([...sums].map(([key, sum]) => [key, toCents(sum)]));
}
