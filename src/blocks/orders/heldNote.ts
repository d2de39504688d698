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

/** Names the position on the other side of the pair, which an order leaves open. Null if there is none. */
export function otherSideNote(positions: readonly ListedPosition[], order: OrderPlace): string | null {
  const other = heldPosition(positions, { ...order, direction: opposite(order.direction) });
  if (!other) return null;
  const { qty, direction: dir } = other;
  const coin = pairName(order.pair).base;
  return translate('orderPanel.otherSideHeld', { qty: toDecimalText(Number(qty)), coin, dir });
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
  const notes = [
    held && translate('orderPanel.alreadyHeld', { qty: toDecimalText(Number(held.qty)), coin }),
    held && liquidation && translate('orderPanel.heldLiquidation', { price: formatPrice(liquidation) }),
    otherSideNote(positions, order),
  ];
  return notes.filter(Boolean).join(' ') || null;
}
