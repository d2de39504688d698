import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { type BandQuery, findActiveZoneWatch } from '#engines/alerts/findActiveZoneWatch';
import { type BandToWatch, zoneWatchBody } from '#engines/alerts/zoneWatchBody';
import { createZoneWatchMutation, zoneWatchesQuery } from './zoneWatches';

/** For buttons that watch a price band and notify the user when the price reaches it. */
export function useZoneWatchActions() {
  const { data: watches } = useServiceQuery(zoneWatchesQuery('active'));
  const { run, pending } = useServiceMutation(createZoneWatchMutation);
  return {
    create(band: BandToWatch): void {
      const body = zoneWatchBody(band);
      if (body) run(body);
    },
    isPending: pending,
    /** Whether an active watch already covers the band. */
    sudahDipantau: (band: BandQuery): boolean => findActiveZoneWatch(watches, band) !== null,
  };
}
