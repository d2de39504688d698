import type { PriceLine } from '#charting/PriceLines';
import { priceOrNull } from '#core/data/tickerFreshness';

/** A labelled line in a list, which is empty if the price is missing. */
export function pricedLine(key: string, price: unknown, look: Omit<PriceLine, 'key' | 'price'>): readonly PriceLine[] {
  const read = priceOrNull(price);
  return read === null ? [] : [{ key, price: read, hasLabel: true, ...look }];
}
