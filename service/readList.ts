import { invalidField } from './invalidValue';

/** Reads a list of at most `most` items from a request body. */
export function readList<Item>(
  name: string,
  value: unknown,
  most: number,
  readItem: (item: unknown) => Item,
): readonly Item[] {
  if (!Array.isArray(value) || value.length > most) throw invalidField(name, `Must be a list of at most ${most}`);
  return value.map(readItem);
}
