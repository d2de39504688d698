import { priceOrNull } from '#core/data/tickerFreshness';
import type { OrderRow } from '#core/data/trading/settlingStore';

type Look = (pair: string, exchange: string) => number | null;

export interface ListedOrder {
  readonly order: OrderRow;
  /** Of the order's price from the market's, as a share of that; null while one of them is unknown. */
  readonly distance: number | null;
}

function distanceOf({ price, pair, exchange }: OrderRow, priceOf: Look): number | null {
  const wanted = priceOrNull(price);
  const market = priceOf(pair, exchange);
  return wanted === null || market === null ? null : (wanted - market) / market;
}

const away = ({ distance }: ListedOrder) => (distance === null ? Number.POSITIVE_INFINITY : Math.abs(distance));

/** First those that are just being placed, then by how soon the market may reach them. */
export function nearestFirst(orders: readonly OrderRow[], priceOf: Look): readonly ListedOrder[] {
  return orders
    .map((order) => ({ order, distance: distanceOf(order, priceOf) }))
    .sort((a, b) => {
      const settling = Number(b.order.settling ?? false) - Number(a.order.settling ?? false);
      // The difference of two unknown distances is no number.
      return settling || away(a) - away(b) || 0;
    });
}
