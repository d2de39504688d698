import type { Percent } from '#records/units';
import type { ChartZone } from './ChartZone';

export interface ZoneDistance {
  readonly now: number;
  /** How far the zone lies above the price, below 0 when it lies under it. */
  readonly distance: Percent;
  readonly inside: boolean;
}

/** How the price stands to a zone: as the service says, else by the live price. Null when nobody knows a price. */
export function zoneDistance(zone: ChartZone, livePrice: number | null): ZoneDistance | null {
  const { zone_low, zone_high, now_price, distance_pct } = zone;
  if (now_price !== null && now_price > 0 && distance_pct !== null)
    return { now: now_price, distance: distance_pct, inside: zone.inside === true };
  const now = now_price !== null && now_price > 0 ? now_price : livePrice;
  if (now === null || now <= 0) return null;
  const edge = now < zone_low ? zone_low : Math.min(now, zone_high);
  return { now, distance: ((edge - now) / now) * 100, inside: edge === now };
}
