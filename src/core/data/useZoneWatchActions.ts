import { numberOrNull } from '#base/numberOrNull';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { type BandQuery, findActiveZoneWatch, USUAL_EXCHANGE } from '#engines/alerts/findActiveZoneWatch';
import type { NewZoneWatch } from '#records/alerts';
import type { DecimalText } from '#records/units';
import { createZoneWatchMutation, zoneWatchesQuery } from './zoneWatches';

interface BandToWatch extends BandQuery, Pick<NewZoneWatch, 'events' | 'source'> {
  /** What the band was taken from. */
  readonly sourceRef?: string;
}

const priceText = (value: number): DecimalText => `${value}`;

/** The request for a watch, or none when the band is no band. */
export function zoneWatchBody({
  pair,
  exchange,
  low,
  high,
  events,
  source,
  sourceRef,
}: BandToWatch): NewZoneWatch | null {
  const [a, b] = [numberOrNull(low), numberOrNull(high)];
  if (a === null || b === null || a === b || Math.min(a, b) <= 0) return null;
  return {
    pair: (pair ?? '').toUpperCase(),
    exchange: (exchange || USUAL_EXCHANGE).toLowerCase(),
    zone_low: priceText(Math.min(a, b)),
    zone_high: priceText(Math.max(a, b)),
    ...(events ? { events } : {}),
    source,
    source_ref: sourceRef ?? null,
  };
}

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
