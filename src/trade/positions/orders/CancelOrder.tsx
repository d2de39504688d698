/*
 * Asks for confirmation before a waiting order is cancelled, repeating its exchange, side,
 * quantity and price. It sends nothing itself: the confirmed order goes to the caller's
 * `onCancel`.
 */
import { ConfirmDangerDialog } from '#blocks/confirm-danger/ConfirmDangerDialog';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { useTranslate } from '#i18n/useTranslate';
import type { OrderDialogProps } from './OrderDialogProps';

/** Asks before an order is cancelled. */
export function CancelOrder({ open, onClose, order, onCancel }: OrderDialogProps) {
  const t = useTranslate();
  // Taken from the order as it was when the dialog opened, so the facts being confirmed don't
  // shift while the user reads them.
  const { pair, exchange, direction, qty, price } = order;
  return (
    <ConfirmDangerDialog
      open={open}
      onClose={onClose}
      onConfirm={() => {
        // Closes without waiting for the cancellation, so its progress or failure has to be shown
        // outside this dialog.
        onClose();
        onCancel(order);
      }}
      title={t('positionsCard.confirmCancelOrderTitle')}
      pair={pair}
      side={direction}
      fields={[
        { k: t('positionsCard.kvExchange'), v: exchange },
        { k: t('positionsCard.confirmFieldSide'), v: direction === 'long' ? 'LONG' : 'SHORT', tone: direction },
        { k: t('positionsCard.confirmFieldQtyPrice'), v: `${formatQuantity(qty, 4)} @ ${formatPrice(price)}` },
      ]}
      consequences={[t('positionsCard.confirmCancelOrderConsequence')]}
      confirmLabel={t('positionsCard.confirmCancelLabel')}
      cancelLabel={t('positionsCard.confirmBackLabel')}
    />
  );
}
