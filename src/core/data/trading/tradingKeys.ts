import { numberOrNull } from '#base/numberOrNull';
import type { Order, Position } from '#records/trading';

type Traded = Pick<Position, 'pair' | 'direction' | 'exchange'>;

/** The same pair and direction can be held twice on one exchange: by the user and by AUTO. */
export type PositionOwner = Traded & Pick<Position, 'source' | 'orphan'>;

const marketKey = ({ pair, direction, exchange }: Traded) =>
  [String(pair).toUpperCase(), direction, String(exchange).toLowerCase()].join('|');

/**
 * Matches a provisional position with the one that the service lists. Of two with the same key, the newer one counts.
 */
export const positionIdentityKey = (position: PositionOwner) => `${marketKey(position)}|${position.source}`;

/** The owner of an orphan is still unknown, so it matches both. */
export const isSameOwner = (one: PositionOwner, other: PositionOwner) =>
  marketKey(one) === marketKey(other) && (one.source === other.source || Boolean(one.orphan || other.orphan));

/** Matches a provisional order with the listed one. A pair can have several orders at different prices. */
export const orderMatchKey = (order: Traded & Pick<Order, 'price'>) =>
  `${marketKey(order)}|${numberOrNull(order.price) ?? 0}`;

/**
 * Whether a listed position is the one that is being closed, maybe under another id. One that was opened later is a
 * different position. This does not hold for orphans, which get a new time whenever the service finds them.
 */
export const isStill = (listed: Position, closed: Position & { readonly isFollowed?: boolean }) =>
  listed.id === closed.id ||
  (!closed.isFollowed &&
    isSameOwner(listed, closed) &&
    (listed.orphan === true || !(Date.parse(listed.created_at) > Date.parse(closed.created_at))));
