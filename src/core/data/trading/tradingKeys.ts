import { numberOrNull } from '#base/numberOrNull';
import type { Order, Position } from '#records/trading';

type Traded = Pick<Position, 'pair' | 'direction' | 'exchange'>;

/** A pair and direction can be held twice on one exchange: by the user and by AUTO. */
export type PositionOwner = Traded & Pick<Position, 'source' | 'orphan'>;

const marketKey = ({ pair, direction, exchange }: Traded) =>
  [String(pair).toUpperCase(), direction, String(exchange).toLowerCase()].join('|');

/** Ties a provisional position to the one that the service lists. Of two with the same key, the newer one counts. */
export const positionIdentityKey = (position: PositionOwner) => `${marketKey(position)}|${position.source}`;

/** Nobody knows yet who opened an orphan, so it may belong to either. */
export const isSameOwner = (one: PositionOwner, other: PositionOwner) =>
  marketKey(one) === marketKey(other) && (one.source === other.source || Boolean(one.orphan || other.orphan));

/** Ties a provisional order to the listed one. A pair can have several at different prices. */
export const orderMatchKey = (order: Traded & Pick<Order, 'price'>) =>
  `${marketKey(order)}|${numberOrNull(order.price) ?? 0}`;

/**
 * Whether a listed position is the one that was being closed, maybe under another id. A newer one is another position;
 * for orphans that says nothing, since they are listed as new whenever the service comes across them.
 */
export const isStill = (listed: Position, closed: Position & { readonly isFollowed?: boolean }) =>
  listed.id === closed.id ||
  (!closed.isFollowed &&
    isSameOwner(listed, closed) &&
    (listed.orphan === true || !(Date.parse(listed.created_at) > Date.parse(closed.created_at))));
