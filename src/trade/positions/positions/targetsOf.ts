import type { Position } from '#records/trading';
import type { DecimalText } from '#records/units';

/** All take profits of a position, in their order. */
export function targetsOf({ tps, tp_price }: Pick<Position, 'tps' | 'tp_price'>): readonly DecimalText[] {
  if (tps?.length) return tps;
  return tp_price ? [tp_price] : [];
}
