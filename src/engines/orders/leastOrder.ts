import { numberOrNull } from '#base/numberOrNull';
import type { OrderPreview } from '#records/trading';
import { type DecimalText, toDecimalText } from '#records/units';

export interface LeastOrder {
  /** Null if the exchange's minimum value is the higher limit. */
  readonly qty: DecimalText | null;
  readonly notional: string;
}

/** The smallest order that the exchange takes at this price; null while unknown. */
export function leastOrder(preview: OrderPreview | null, price: number): LeastOrder | null {
  const value = numberOrNull(preview?.min_notional);
  const qty = numberOrNull(preview?.min_qty);
  const cost = (qty ?? 0) * price;
  if (qty !== null && cost > (value ?? 0)) return { qty: toDecimalText(qty), notional: cost.toFixed(2) };
  return value === null ? null : { qty: null, notional: value.toFixed(2) };
}
