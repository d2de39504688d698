import type { Order } from '#records/trading';

export interface PendingLimits {
  readonly count: number;
  /** Which exchanges hold them, in the order in which they were found. */
  readonly exchanges: readonly string[];
  readonly otherExchanges: readonly string[];
}

const spelled = (text: string | null | undefined) => (text ?? '').trim().toLowerCase();

/** The limit orders that a new one would replace. */
export function countPendingLimits(
  orders: readonly Pick<Order, 'type' | 'pair' | 'exchange' | 'source'>[] | null | undefined,
  pair: string,
  exchange: string,
): PendingLimits {
  const wanted = spelled(pair);
  // Those of the service's own strategies stay.
  const found = (orders ?? []).filter(
    (order) => order.type === 'limit' && order.source !== 'AUTO' && spelled(order.pair) === wanted && wanted !== '',
  );
  const exchanges = [...new Set(found.map((order) => spelled(order.exchange)).filter(Boolean))];
  return { count: found.length, exchanges, otherExchanges: exchanges.filter((id) => id !== spelled(exchange)) };
}
