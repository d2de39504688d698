import { numberOrNull } from '#base/numberOrNull';
import type { Numeric, Percent } from '#records/units';

/** Largest difference between two bounds that count as equal. */
export const ZONE_MATCH_TOLERANCE_PCT: Percent = 0.05;

/** Lower and upper bound. Both are NaN, which equals nothing, when one is missing. */
function inOrder(...bounds: readonly [Numeric, Numeric]): readonly [number, number] {
  const numbers = bounds.map((bound) => numberOrNull(bound) ?? Number.NaN);
  return [Math.min(...numbers), Math.max(...numbers)];
}

function areClose(one: number, other: number, tolerance: Percent): boolean {
  const larger = Math.max(Math.abs(one), Math.abs(other));
  return larger === 0 || (Math.abs(one - other) / larger) * 100 <= Number(tolerance);
}

/** Whether two price bands are the same. The bounds of each may come in any order. */
export function zoneBandsMatch(
  low1: Numeric,
  high1: Numeric,
  low2: Numeric,
  high2: Numeric,
  tolerance = ZONE_MATCH_TOLERANCE_PCT,
): boolean {
  const [lower1, upper1] = inOrder(low1, high1);
  const [lower2, upper2] = inOrder(low2, high2);
  return areClose(lower1, lower2, tolerance) && areClose(upper1, upper2, tolerance);
}
