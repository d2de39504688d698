import { positiveOrNull } from '#base/positiveOrNull';
import type { PriceLine } from '#charting/PriceLines';

/** A labelled line in a list, which is empty if the price is missing. */
export function pricedLine(key: string, price: unknown, look: Omit<PriceLine, 'key' | 'price'>): readonly PriceLine[] {
  const read = positiveOrNull(price);
  return read === null ? [] : [{ key, price: read, hasLabel: true, ...look }];
}
