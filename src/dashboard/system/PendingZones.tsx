/*
 * Draws a tile with the number of pending zones and a short summary by direction, and passes a
 * press on to `onOpen`. Both come from one query, and the number is highlighted once the price is
 * inside a zone.
 */
import { ChevronRight } from 'lucide-react';
import { zonesQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import { PressableTile } from '#ui/PressableTile';
import { Skeleton } from '#ui/Skeleton';

/** Zones that wait for their price. They are managed on the trade screen. */
export function PendingZones({ onOpen }: { readonly onOpen: () => void }) {
  const t = useTranslate();
  const { data, isError } = useServiceQuery(zonesQuery({ kind: 'zone' }));
  const zones = data?.items;
  // Stays 0 while loading, so nothing is highlighted early.
  const inside = zones?.filter((zone) => zone.inside).length ?? 0;

  // Loaded zones go before an error, so a failed refresh keeps the last summary. Zones counted in
  // `inside` are also part of demand or supply: 3 buy and 2 sell zones with 1 inside are five, not
  // six.
  function summary() {
    if (!zones) return isError ? t('dash.pendingZonesLoadError') : <Skeleton width="80%" height={12} />;
    if (zones.length === 0) return t('dash.noPendingZone');
    const demand = zones.filter(({ direction }) => direction === 'BUY').length;
    const supply = zones.filter(({ direction }) => direction === 'SELL').length;
    return inside > 0
      ? t('dash.pendingZoneSummaryInside', { demand, supply, inside })
      : t('dash.pendingZoneSummary', { demand, supply });
  }
  return (
    <PressableTile className="pending-zones" label={t('dash.pendingZones')} onOpen={onOpen}>
      <span className={inside > 0 ? 'xl b up' : 'xl b'}>
        <Figure text={zones ? String(zones.length) : null} />
      </span>
      <span>
        <b className="m">{t('dash.pendingZones')}</b>
        <span className="sm mu">{summary()}</span>
      </span>
      <Icon of={ChevronRight} size="s" className="end" />
    </PressableTile>
  );
}
