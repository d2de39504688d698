import { coinAmount } from '#core/format/coinAmount';
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';

interface SizeTodayProps {
  readonly order: PlannedOrder;
  /** Coin of the quantity. */
  readonly base: string;
}

/** Says how much of a waiting order would be bought today, if balance or exchange don't allow all of it. */
export function SizeToday({ order, base }: SizeTodayProps) {
  const t = useTranslate();
  const { stopDistance, riskUsd, roundedQty, allowedQty } = order;
  const isKnown = stopDistance !== null && riskUsd !== null;
  if (!isKnown || (allowedQty > 0 && allowedQty === roundedQty)) return null;
  return (
    <Note tone="warn" role="status">
      {allowedQty > 0
        ? t('orderPanel.buysLessToday', { qty: coinAmount(allowedQty, base) })
        : t('orderPanel.buysNothingToday')}
    </Note>
  );
}
