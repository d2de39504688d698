import type { Band } from '#service/prices/createPrices';
import type { BotOrder, Way } from './BotOrder';

/** Price band in which none of these orders is due. */
export function quietBandOf(orders: readonly BotOrder[]): Band {
  let [low, high] = [0, Number.POSITIVE_INFINITY];
  for (const { on, price } of orders) {
    if (on === 'fall') low = Math.max(low, price);
    else high = Math.min(high, price);
  }
  return { low, high };
}

/**
 * The order that the price reaches first on its way down or up. At the same price the first one in the list counts, so
 * that limits come before trades.
 */
export function nextReached(orders: readonly BotOrder[], way: Way, { low, high }: Band): BotOrder | null {
  let next: BotOrder | null = null;
  for (const order of orders) {
    if (order.on !== way) continue;
    const isReached = way === 'fall' ? low <= order.price : high >= order.price;
    const isNearer = !next || (way === 'fall' ? order.price > next.price : order.price < next.price);
    if (isReached && isNearer) next = order;
  }
  return next;
}
