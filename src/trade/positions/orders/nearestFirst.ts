import { positiveOrNull } from '#base/positiveOrNull';
import type { ListedOrder } from '#core/data/trading/settlingStore';
import type { Order } from '#records/trading';

/** Price of a pair on an exchange; null while unknown. */
export type PriceLookup = (pair: string, exchange: string) => number | null;

/** Distance from the market's price to the order's, as a fraction of the market's. Null while one is unknown. */
export function distanceOf({ price, pair, exchange }: Order, priceOf: PriceLookup): number | null {
  const wanted = positiveOrNull(price);
  const market = priceOf(pair, exchange);
  return wanted === null || market === null ? null : (wanted - market) / market;
}

/** Orders that are being placed come first, then those nearest to the market's price. */
export function nearestFirst(orders: readonly ListedOrder[], priceOf: PriceLookup): readonly ListedOrder[] {
  return orders
    .map((order) => {
      const distance = distanceOf(order, priceOf);
      return { order, away: distance === null ? Number.POSITIVE_INFINITY : Math.abs(distance) };
    })
    .sort((a, b) => {
      const settling = Number(b.order.settling ?? false) - Number(a.order.settling ?? false);
      // Two unknown distances differ by NaN.
      return settling || a.away - b.away || 0;
    })
    .map(({ order }) => order);
}
