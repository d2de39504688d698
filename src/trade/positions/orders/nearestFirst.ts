import { priceOrNull } from '#core/data/tickerFreshness';
import type { OrderRow } from '#core/data/trading/settlingStore';
import type { Order } from '#records/trading';

/** What a pair costs on an exchange; null while nobody knows. */
export type PriceLookup = (pair: string, exchange: string) => number | null;

/** From the market's price to the order's, as a share of the market's; null while one of them is unknown. */
export function distanceOf({ price, pair, exchange }: Order, priceOf: PriceLookup): number | null {
  const wanted = priceOrNull(price);
  const market = priceOf(pair, exchange);
  return wanted === null || market === null ? null : (wanted - market) / market;
}

/** First those that are just being placed, then by how soon the market may reach them. */
export function nearestFirst(orders: readonly OrderRow[], priceOf: PriceLookup): readonly OrderRow[] {
  return orders
    .map((order) => {
      const distance = distanceOf(order, priceOf);
      return { order, away: distance === null ? Number.POSITIVE_INFINITY : Math.abs(distance) };
    })
    .sort((a, b) => {
      const settling = Number(b.order.settling ?? false) - Number(a.order.settling ?? false);
      // The difference of two unknown distances is no number.
      return settling || a.away - b.away || 0;
    })
    .map(({ order }) => order);
}
