import { PairCell } from '#blocks/pairs/PairCell';
import { openPairWithZones } from '#blocks/screens/openPair';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import { useTranslate } from '#i18n/useTranslate';
import { toDirection } from '#records/units';
import type { Zone } from '#records/zones';

interface PendingPairProps {
  readonly zone: Zone;
  readonly sideWord?: string;
}

/** Begins the row of a zone or signal. Pressing it shows the pair as the zone was seen: its timeframe, with zones. */
export function PendingPair({ zone, sideWord }: PendingPairProps) {
  const t = useTranslate();
  const { symbol, exchange, direction, tf } = zone;

  function open(): void {
    openPairWithZones('zona-card', { symbol, tf });
    zoneAutoDetectStore.getState().setChartTfTarget(tf);
  }

  return (
    <th scope="row">
      <PairCell
        pair={symbol}
        side={toDirection(direction)}
        sideWord={sideWord}
        detail={exchange}
        title={t('positionsCard.openChartTitle', { pair: symbol })}
        onOpen={open}
      />
    </th>
  );
}
