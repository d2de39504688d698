import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { type BandQuery, findActiveZoneWatch } from '#engines/alerts/findActiveZoneWatch';
import { type BandToWatch, zoneWatchBody } from '#engines/alerts/zoneWatchBody';
import { createZoneWatchMutation, zoneWatchesQuery } from './zoneWatches';

/** What a screen needs to offer "tell me when the price gets there" beside a band of prices. */
export function useZoneWatchActions() {
  const { data: watches } = useServiceQuery(zoneWatchesQuery('active'));
  const { run, pending } = useServiceMutation(createZoneWatchMutation);
  return {
    create(band: BandToWatch): void {
      const body = zoneWatchBody(band);
      if (body) run(body);
    },
    isPending: pending,
    /** Whether an active watch covers the band already. */
    sudahDipantau: (band: BandQuery): boolean => findActiveZoneWatch(watches, band) !== null,
  };
}
