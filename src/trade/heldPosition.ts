import type { PositionRow } from '#core/data/trading/settlingStore';
import type { Order } from '#records/trading';

/** The listed position that a manual order would add to. The exchange keeps one stop and one set of targets for both. */
export const heldPosition = (
  positions: readonly PositionRow[] | undefined,
  { pair, exchange, direction }: Pick<Order, 'pair' | 'exchange' | 'direction'>,
): PositionRow | undefined =>
  positions?.find(
    (row) =>
      !row.settling &&
      row.source === 'MANUAL' &&
      row.pair === pair &&
      row.direction === direction &&
      row.exchange.toLowerCase() === exchange.toLowerCase(),
  );
