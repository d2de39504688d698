import type { ListedPosition } from '#core/data/trading/settlingStore';
import { pairName } from '#core/format/pairName';
import { formatPrice } from '#core/format/prices';
import { heldPosition } from '#engines/orders/heldPosition';
import { translate } from '#i18n/catalogue';
import { type Direction, type Numeric, opposite, toDecimalText } from '#records/units';

export interface OrderPlace {
  readonly pair: string;
  readonly exchange: string;
  readonly direction: Direction;
}

/**
 * Names the position that a manual order, signal or zone would add to, with the liquidation price of both together, and
 * the one on the other side, which the order leaves open. Null if there is neither. Without `positions` the text says
 * that they aren't known.
 */
export function heldNote(
  positions: readonly ListedPosition[] | null | undefined,
  order: OrderPlace,
  liquidation?: Numeric | null,
): string | null {
  const coin = pairName(order.pair).base;
  if (!positions) return translate('orderPanel.maybeHeld', { coin });
  const held = heldPosition(positions, order);
  const other = heldPosition(positions, { ...order, direction: opposite(order.direction) });
  const notes = [
    held && translate('orderPanel.alreadyHeld', { qty: toDecimalText(Number(held.qty)), coin }),
    held && liquidation && translate('orderPanel.heldLiquidation', { price: formatPrice(liquidation) }),
    other &&
      translate('orderPanel.otherSideHeld', { qty: toDecimalText(Number(other.qty)), coin, dir: other.direction }),
  ];
  return notes.filter(Boolean).join(' ') || null;
}
