import type { Order } from '#records/trading';
import type { DecimalText } from '#records/units';

/** All take profits of an order, in their order. */
export function targetsOfOrder({ tps, tp1, tp2, tp3 }: Order): readonly DecimalText[] {
  return tps?.length ? tps : [tp1, tp2, tp3].flatMap((target) => target || []);
}
