import type { Position } from '#records/trading';

type Place = Pick<Position, 'pair' | 'exchange' | 'direction'>;

/**
 * The position that a manual order, signal or zone adds to: the exchange keeps one leverage, one stop and one set of
 * targets for both.
 */
export const heldPosition = <Held extends Position>(positions: readonly Held[], order: Place): Held | undefined =>
  positions.find(
    (each) =>
      each.source === 'MANUAL' &&
      each.pair === order.pair &&
      each.direction === order.direction &&
      each.exchange.toLowerCase() === order.exchange.toLowerCase(),
  );
