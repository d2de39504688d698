import type { ChartZone } from './ChartZone';
import { isZoneOver } from './isZoneOver';

export interface ZoneEdge {
  readonly price: number;
  readonly isDemand: boolean;
}

/** Upper and lower prices of all zones that are not over, each once: zones that share an edge share its label. */
export function zoneEdges(zones: readonly ChartZone[]): readonly ZoneEdge[] {
  const edges = new Map<number, ZoneEdge>();
  for (const zone of zones) {
    if (isZoneOver(zone)) continue;
    for (const price of [zone.zone_high, zone.zone_low])
      if (!edges.has(price)) edges.set(price, { price, isDemand: zone.direction === 'BUY' });
  }
  return [...edges.values()];
}
