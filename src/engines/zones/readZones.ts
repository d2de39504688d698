import { numberOrNull } from '#base/numberOrNull';
import type { ZoneOverlayItem } from '#records/zones';
import type { ChartZone } from './ChartZone';

/** Turns the figures of zones into numbers. Zones without two valid prices are left out. */
export function readZones(zones: readonly ZoneOverlayItem[] = []): readonly ChartZone[] {
  return zones.flatMap((zone) => {
    const [low, high] = [numberOrNull(zone.zone_low), numberOrNull(zone.zone_high)];
    if (low === null || high === null) return [];
    return {
      ...zone,
      zone_low: low,
      zone_high: high,
      now_price: numberOrNull(zone.now_price),
      distance_pct: numberOrNull(zone.distance_pct),
      score: numberOrNull(zone.score),
      start_ts: numberOrNull(zone.start_ts),
      end_ts: numberOrNull(zone.end_ts),
    };
  });
}
