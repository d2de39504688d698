import { invalidField } from './invalidValue';

/** A list from a body, of what `readItem` reads. */
export function readList<Item>(
  name: string,
  value: unknown,
  most: number,
  readItem: (item: unknown) => Item,
): readonly Item[] {
  if (!Array.isArray(value) || value.length > most) throw invalidField(name, `Must be a list of at most ${most}`);
  return value.map(readItem);
}
