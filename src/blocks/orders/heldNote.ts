import type { ListedPosition } from '#core/data/trading/settlingStore';
import { pairName } from '#core/format/pairName';
import { formatPrice } from '#core/format/prices';
import { heldPosition } from '#engines/orders/heldPosition';
import { translate } from '#i18n/catalogue';
import { type Direction, type Numeric, toDecimalText } from '#records/units';

export interface OrderPlace {
  readonly pair: string;
  readonly exchange: string;
  readonly direction: Direction;
}

/**
 * Names the position that a manual order, signal or zone would add to, and the liquidation price of both together.
 * Null if there is none. Without `positions` the text says that it isn't known.
 */
export function heldNote(
  positions: readonly ListedPosition[] | null | undefined,
  order: OrderPlace,
  liquidation?: Numeric | null,
): string | null {
  const coin = pairName(order.pair).base;
  if (!positions) return translate('orderPanel.maybeHeld', { coin });
  const held = heldPosition(positions, order);
  if (!held) return null;
  const note = translate('orderPanel.alreadyHeld', { qty: toDecimalText(Number(held.qty)), coin });
  return liquidation ? `${note} ${translate('orderPanel.heldLiquidation', { price: formatPrice(liquidation) })}` : note;
}
