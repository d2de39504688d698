import { PairCell } from '#blocks/pairs/PairCell';
import { openPairWithZones } from '#blocks/screens/openPair';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import { useTranslate } from '#i18n/useTranslate';
import { toDirection } from '#records/units';
import type { Zone } from '#records/zones';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import './pendingPair.css';

interface PendingPairProps {
  readonly zone: Zone;
  /** Shown below the pair on phones, where the column of prices is out of view. */
  readonly price: string;
  readonly sideWord?: string;
}

/** First cell of a zone or signal. A press shows the pair on the zone's timeframe, with zones on the chart. */
export function PendingPair({ zone, price, sideWord }: PendingPairProps) {
  const t = useTranslate();
  const { symbol, exchange, direction, tf } = zone;

  function open(): void {
    openPairWithZones('zona-card', { symbol, tf });
    zoneAutoDetectStore.getState().setChartTfTarget(tf);
  }

  return (
    <th scope="row" className="pending-pair">
      <PairCell
        pair={symbol}
        side={toDirection(direction)}
        sideWord={sideWord}
        detail={
          <>
            {exchange} {usePhoneWidth() && <span className="n f2">{price}</span>}
          </>
        }
        title={t('positionsCard.openChartTitle', { pair: symbol })}
        onOpen={open}
      />
    </th>
  );
}
