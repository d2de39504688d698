import { numberOrNull } from '#base/numberOrNull';
import type { GridBot } from './GridBot';

/** Margin in a grid's open lots, long and short ones. Null if the lots are unknown. */
export function gridCapitalInUse({ openLots, leverage }: Pick<GridBot, 'openLots' | 'leverage'>): number | null {
  if (!openLots) return null;
  const spent = openLots.reduce((sum, { p, q }) => sum + (numberOrNull(p) ?? 0) * (numberOrNull(q) ?? 0), 0);
  return spent / Math.max(1, leverage ?? 1);
}
