import { numberOrNull } from '#base/numberOrNull';
import type { Order, Position } from '#records/trading';

type Traded = Pick<Position, 'pair' | 'direction' | 'exchange'>;

/** Of two provisional positions with the same key, the newer one counts. */
export const positionIdentityKey = ({ pair, direction, exchange, source }: Traded & Pick<Position, 'source'>) =>
  [pair, direction, exchange, source].join('|');

/** Ties what the service lists to what the client awaits or hides. */
export const positionMatchKey = ({ pair, direction, exchange }: Traded) =>
  [String(pair).toUpperCase(), direction, String(exchange).toLowerCase()].join('|');

/** The same for resting orders, of which a pair can have several at different prices. */
export const orderMatchKey = (order: Traded & Pick<Order, 'price'>) =>
  `${positionMatchKey(order)}|${numberOrNull(order.price) ?? 0}`;
