import type { ChartSpace } from '#engines/ChartSpace';
import type { ChartZone } from './ChartZone';
import { isZoneOver } from './isZoneOver';

/**
 * The zone at a point of the chart; if several overlap, the one on top. `reach` also finds bands that are up to so many
 * pixels away, because some are thinner than a finger.
 */
export function zoneAt(
  zones: readonly ChartZone[],
  space: ChartSpace,
  { x, y }: { readonly x: number; readonly y: number },
  reach = 0,
): ChartZone | undefined {
  return zones.findLast((zone) => {
    const [a, b] = [space.y(zone.zone_high), space.y(zone.zone_low)];
    const beyond = zone.kind === 'line' ? 0 : reach;
    return (
      !isZoneOver(zone) &&
      y >= Math.min(a, b) - beyond &&
      y <= Math.max(a, b) + beyond &&
      (zone.start_ts === null || x >= space.x(zone.start_ts)) &&
      (zone.end_ts === null || x <= space.x(zone.end_ts))
    );
  });
}
