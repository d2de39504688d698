import type { PositionRow } from '#core/data/trading/settlingStore';
import { pairName } from '#core/format/pairName';
import { translate } from '#i18n/catalogue';
import { type Direction, toDecimalText } from '#records/units';

export interface OrderPlace {
  readonly pair: string;
  readonly exchange: string;
  readonly direction: Direction;
}

/**
 * Names the position that a manual order, signal or zone would add to: the exchange keeps one stop and one set of
 * targets for both. Null if there is none. Without `positions` the text says that it isn't known.
 */
export function heldNote(positions: readonly PositionRow[] | null | undefined, order: OrderPlace): string | null {
  const coin = pairName(order.pair).base;
  if (!positions) return translate('orderPanel.maybeHeld', { coin });
  const held = positions.find(
    (row) =>
      !row.settling &&
      row.source === 'MANUAL' &&
      row.pair === order.pair &&
      row.direction === order.direction &&
      row.exchange.toLowerCase() === order.exchange.toLowerCase(),
  );
  return held ? translate('orderPanel.alreadyHeld', { qty: toDecimalText(Number(held.qty)), coin }) : null;
}
