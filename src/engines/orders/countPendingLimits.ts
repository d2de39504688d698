import type { Order } from '#records/trading';

export interface PendingLimits {
  readonly count: number;
  readonly ids: readonly string[];
  /** Exchanges with such orders, in order of appearance. */
  readonly exchanges: readonly string[];
  readonly otherExchanges: readonly string[];
}

const spelled = (text: string | null | undefined) => (text ?? '').trim().toLowerCase();

/** Counts the limit orders of a pair that a new one would replace. */
export function countPendingLimits(
  orders: readonly Pick<Order, 'id' | 'type' | 'pair' | 'exchange' | 'source'>[] | null | undefined,
  pair: string,
  exchange: string,
): PendingLimits {
  const wanted = spelled(pair);
  // Orders of the service's own strategies are not replaced.
  const found = (orders ?? []).filter(
    (order) => order.type === 'limit' && order.source !== 'AUTO' && spelled(order.pair) === wanted && wanted !== '',
  );
  const exchanges = [...new Set(found.map((order) => spelled(order.exchange)).filter(Boolean))];
  return {
    count: found.length,
    ids: found.map(({ id }) => id),
    exchanges,
    otherExchanges: exchanges.filter((id) => id !== spelled(exchange)),
  };
}
