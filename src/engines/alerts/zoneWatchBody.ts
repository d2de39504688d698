import { numberOrNull } from '#base/numberOrNull';
import type { NewZoneWatch } from '#records/alerts';
import { MAIN_EXCHANGE } from '#records/exchanges';
import { toDecimalText } from '#records/units';
import type { BandQuery } from './findActiveZoneWatch';

/** A price band to create a watch for. */
export interface BandToWatch extends BandQuery, Pick<NewZoneWatch, 'events' | 'source'> {
  /** Id of the zone that the band was taken from. */
  readonly sourceRef?: string;
}

/** Request for a new watch. Null when a bound is missing or not positive, or when both are equal. */
export function zoneWatchBody(band: BandToWatch): NewZoneWatch | null {
  const { pair, exchange, events, source, sourceRef } = band;
  const [a, b] = [numberOrNull(band.low), numberOrNull(band.high)];
  if (a === null || b === null || a === b || Math.min(a, b) <= 0) return null;
  return {
    pair: (pair ?? '').toUpperCase(),
    exchange: (exchange || MAIN_EXCHANGE).toLowerCase(),
    zone_low: toDecimalText(Math.min(a, b)),
    zone_high: toDecimalText(Math.max(a, b)),
    ...(events ? { events } : {}),
    source,
    source_ref: sourceRef ?? null,
  };
}
