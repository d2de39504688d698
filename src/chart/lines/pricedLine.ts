import type { PriceLine } from '#charting/PriceLines';
import { priceOrNull } from '#core/data/tickerFreshness';

/** A labelled line, or none where the price is missing: a list of one or nothing, to be spread into others. */
export function pricedLine(key: string, price: unknown, look: Omit<PriceLine, 'key' | 'price'>): readonly PriceLine[] {
  const read = priceOrNull(price);
  return read === null ? [] : [{ key, price: read, hasLabel: true, ...look }];
}
