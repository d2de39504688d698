/*
 * Draws one detected zone as a toggle button with its side, symbol, price range and confidence.
 * Its last line tells where the price stands relative to the zone, or gives the middle of the zone
 * when no price is known. The card keeps no state: the parent decides whether it is chosen and
 * handles the click.
 */
import { fixed2 } from '#core/format/decimals';
import { detectedZonePrice } from '#core/format/prices';
import type { ChartZone } from '#engines/zones/ChartZone';
import { zoneDistance } from '#engines/zones/zoneDistance';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Tag } from '#ui/Tag';

interface DetectedZoneCardProps {
  readonly zone: ChartZone;
  /** Null while unknown. */
  readonly price: number | null;
  readonly isChosen: boolean;
  readonly onChoose: () => void;
}

/** A zone that the service has detected, as a button that chooses it. */
export function DetectedZoneCard({ zone, price, isChosen, onChoose }: DetectedZoneCardProps) {
  const t = useTranslate();
  // The score is shown times 20 as a percentage, so 4 reads as "conf 80%"; a null score shows
  // nothing.
  const { zone_low: low, zone_high: high, score } = zone;
  const isDemand = zone.direction === 'BUY';
  // The zone's own now_price is blanked, so that the price passed in is the one that counts.
  const at = price === null ? null : zoneDistance({ ...zone, now_price: null }, price);

  function standing(): string {
    // A zone from 100 to 110 gives its middle, 105.
    if (!at) return `mid ${detectedZonePrice((low + high) / 2)}`;
    const far = at.inside ? t('orderPanel.zoneInsideMeta') : `${fixed2(Math.abs(Number(at.distance)))}% away`;
    return `now ${detectedZonePrice(at.now)} · ${far}`;
  }
  return (
    <button
      type="button"
      className={classes('zone-card found', isDemand ? 'demand' : 'supply')}
      aria-pressed={isChosen}
      onClick={onChoose}
    >
      <span className="zone-row">
        <b className={isDemand ? 'up' : 'dn'}>{isDemand ? 'Demand' : 'Supply'}</b>
        {zone.symbol}
        {at?.inside && <Tag tone="brand">{t('orderPanel.zoneInsideBadge')}</Tag>}
        {score !== null && <span className="n conf">conf {Math.round(score * 20)}%</span>}
      </span>
      <span className="n">
        {detectedZonePrice(low)} – {detectedZonePrice(high)}
      </span>
      <span className="n mu">{standing()}</span>
    </button>
  );
}
