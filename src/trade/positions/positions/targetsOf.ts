import type { Position } from '#records/trading';
import type { DecimalText } from '#records/units';

/** Every take profit of a position, in its own order. */
export function targetsOf({ tps, tp_price }: Pick<Position, 'tps' | 'tp_price'>): readonly DecimalText[] {
  if (tps?.length) return tps;
  return tp_price ? [tp_price] : [];
}
