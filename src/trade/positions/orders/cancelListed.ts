/*
 * Reuses the shared order cancellation and replaces only its question, so that the user sees the
 * pair, side, exchange, quantity and price of the order about to be cancelled.
 */
import { cancelOrderMutation } from '#core/data/trading/orders';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { translate } from '#i18n/catalogue';
import type { Order } from '#records/trading';

export const cancelListed: typeof cancelOrderMutation = {
  ...cancelOrderMutation,
  // This key has to stay below the spread: of two equal keys the later one wins, so above it an
  // `asks` from the shared mutation would take its place.
  asks: ({ pair, exchange, direction, qty, price }: Order) => ({
    title: translate('positionsCard.confirmCancelOrderTitle'),
    pair,
    side: direction,
    fields: [
      { k: translate('positionsCard.kvExchange'), v: exchange },
      { k: translate('positionsCard.kvArah'), v: direction === 'long' ? 'LONG' : 'SHORT', tone: direction },
      { k: translate('positionsCard.confirmFieldQtyPrice'), v: `${formatQuantity(qty, 4)} @ ${formatPrice(price)}` },
    ],
    consequences: [translate('positionsCard.confirmCancelOrderConsequence')],
    confirmLabel: translate('positionsCard.confirmCancelLabel'),
    cancelLabel: translate('ui.back'),
  }),
};
