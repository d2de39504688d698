import { numberOrNull } from '#base/numberOrNull';
import type { Position } from '#records/trading';
import { type Fraction, signOf } from '#records/units';

type Place = Pick<Position, 'pair' | 'exchange' | 'direction'>;

/**
 * The position that a manual order, signal or zone adds to: the exchange keeps one leverage, one stop and one set of
 * targets for both. A provisional position doesn't count.
 */
export const heldPosition = <Held extends Position & { readonly settling?: boolean }>(
  positions: readonly Held[],
  order: Place,
): Held | undefined =>
  positions.find(
    (each) =>
      !each.settling &&
      each.source === 'MANUAL' &&
      each.pair === order.pair &&
      each.direction === order.direction &&
      each.exchange.toLowerCase() === order.exchange.toLowerCase(),
  );

/** Leverage of a position, which follows from its liquidation price and the pair's `mmr`. Null while unknown. */
export function leverageOf({ direction, entry_price, liq_price }: Position, mmr?: Fraction): number | null {
  const level = numberOrNull(liq_price);
  if (!mmr || !level) return null;
  const side = signOf(direction);
  const share = side * (1 - (level * (1 - side * mmr)) / Number(entry_price));
  return share > 0 ? Math.max(1, Math.round(1 / share)) : null;
}
