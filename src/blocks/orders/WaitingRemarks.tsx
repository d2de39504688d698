import { coinAmount } from '#core/format/coinAmount';
import { pairName } from '#core/format/pairName';
import type { ZoneBand } from '#engines/orders/entryInBand';
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import type { Reason } from '#engines/orders/refusalOf';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { BotOnPair } from './BotOnPair';
import { HeldPosition } from './HeldPosition';
import type { OrderPlace } from './heldNote';
import { OpensAtOnce } from './OpensAtOnce';
import { ReasonNote } from './ReasonNote';

interface WaitingRemarksProps extends OrderPlace {
  /** Why nothing can be sent yet, or null. */
  readonly reason: Reason | null;
  readonly order: PlannedOrder;
  /** Prices at which the order opens. Null while unknown, and if it waits for a wick. */
  readonly opensIn: ZoneBand | null;
  /** Price of the pair that the screen has from elsewhere. */
  readonly known?: number;
}

/**
 * Says why a signal or zone can't be sent or will be refused, or else what happens when its price comes: it may be there
 * already, less is bought if balance or exchange don't allow more, and a position on the pair gets its stop and targets.
 */
export function WaitingRemarks({ reason, order, opensIn, known, ...place }: WaitingRemarksProps) {
  const t = useTranslate();
  const { stopDistance, riskUsd, roundedQty, allowedQty } = order;
  if (reason) return <ReasonNote reason={reason} />;
  if (stopDistance === null) return null;
  const isAllowed = allowedQty > 0 && allowedQty === roundedQty;
  return (
    <>
      <BotOnPair pair={place.pair} exchange={place.exchange} />
      {opensIn && <OpensAtOnce pair={place.pair} exchange={place.exchange} band={opensIn} known={known} />}
      {riskUsd === null && <ReasonNote isAdvice reason={{ key: 'orderPanel.valNoBalance' }} />}
      {riskUsd !== null && !isAllowed && (
        <Note tone="warn">
          {allowedQty > 0
            ? t('orderPanel.buysLessToday', { qty: coinAmount(allowedQty, pairName(place.pair).base) })
            : t('orderPanel.buysNothingToday')}
        </Note>
      )}
      <HeldPosition {...place} liquidation={order.preview?.estimated_liq_price} />
    </>
  );
}
