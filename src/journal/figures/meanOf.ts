import { numberOrNull } from '#base/numberOrNull';

/** Mean of the known values; null when none is known. */
export function meanOf(values: readonly unknown[]): number | null {
  let [sum, count] = [0, 0];
  for (const value of values) {
    const known = numberOrNull(value);
    if (known === null) continue;
    sum += known;
    count += 1;
  }
  return count > 0 ? sum / count : null;
}
