import { coinAmount } from '#core/format/coinAmount';
import { pairName } from '#core/format/pairName';
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { HeldPosition } from './HeldPosition';
import type { OrderPlace } from './heldNote';

interface WaitingRemarksProps extends OrderPlace {
  readonly order: PlannedOrder;
}

/**
 * Says what happens when the price of a signal or zone comes, beside its size: less is bought if balance or exchange
 * don't allow more, and a position on the pair gets its stop and targets.
 */
export function WaitingRemarks({ order, ...place }: WaitingRemarksProps) {
  const t = useTranslate();
  const { stopDistance, riskUsd, roundedQty, allowedQty } = order;
  if (stopDistance === null) return null;
  const isAllowed = riskUsd === null || (allowedQty > 0 && allowedQty === roundedQty);
  return (
    <>
      {!isAllowed && (
        <Note tone="warn">
          {allowedQty > 0
            ? t('orderPanel.buysLessToday', { qty: coinAmount(allowedQty, pairName(place.pair).base) })
            : t('orderPanel.buysNothingToday')}
        </Note>
      )}
      <HeldPosition {...place} />
    </>
  );
}
