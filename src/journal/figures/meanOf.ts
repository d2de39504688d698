import { numberOrNull } from '#base/numberOrNull';

/** Of those that are known, or null when none is. */
export function meanOf(values: readonly unknown[]): number | null {
  const known = values.map(numberOrNull).filter((value) => value !== null);
  return known.length > 0 ? known.reduce((sum, each) => sum + each, 0) / known.length : null;
}
