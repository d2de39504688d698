import type { Percent } from '#records/units';
import type { ChartZone } from './ChartZone';

export interface ZoneDistance {
  readonly now: number;
  /** From the price to the zone; negative if the zone is below the price. */
  readonly distance: Percent;
  readonly inside: boolean;
}

/**
 * Distance from the price to a zone. The service's own figure comes first; otherwise its price or the live one is used.
 * Null without a price.
 */
export function zoneDistance(zone: ChartZone, livePrice: number | null): ZoneDistance | null {
  const { zone_low, zone_high, now_price, distance_pct } = zone;
  if (now_price !== null && now_price > 0 && distance_pct !== null)
    return { now: now_price, distance: distance_pct, inside: zone.inside === true };
  const now = now_price !== null && now_price > 0 ? now_price : livePrice;
  if (now === null || now <= 0) return null;
  const edge = now < zone_low ? zone_low : Math.min(now, zone_high);
  return { now, distance: ((edge - now) / now) * 100, inside: edge === now };
}
