import { numberOrNull } from '#base/numberOrNull';
import type { Order, Position } from '#records/trading';
import type { IsoTime } from '#records/units';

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

/**
 * Whether a position is another one than that which was opened at this time, though both have the same key. One that
 * nobody here has opened is listed as new whenever the service comes across it.
 */
export const isNewer = ({ created_at, orphan }: Position, openedAt: IsoTime) =>
  !orphan && Date.parse(created_at) > Date.parse(openedAt);
