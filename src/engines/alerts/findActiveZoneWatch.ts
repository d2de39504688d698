/*
 * Looks through a list of watches for one that already covers a given band, comparing pair and
 * exchange without regard to case and the bounds with a small tolerance.
 */
import { numberOrNull } from '#base/numberOrNull';
import type { ZoneWatch } from '#records/alerts';
import { exchangeOf } from './exchangeOf';
import { zoneBandsMatch } from './zoneBandsMatch';

export interface BandQuery {
  readonly pair?: string | null;
  readonly exchange?: string | null;
  readonly low: unknown;
  readonly high: unknown;
}

/** The active watch of the same pair, exchange and band, or null. */
export function findActiveZoneWatch(
  watches: readonly ZoneWatch[] | null | undefined,
  band: BandQuery,
): ZoneWatch | null {
  const pair = (band.pair ?? '').toUpperCase();
  const [low, high] = [numberOrNull(band.low), numberOrNull(band.high)];
  // Without a pair or a readable bound nothing can match, so the list isn't searched.
  if (!pair || low === null || high === null) return null;
  // A watch without a status counts as active.
  const covers = (watch: ZoneWatch) =>
    (!watch.status || watch.status === 'active') &&
    String(watch.pair).toUpperCase() === pair &&
    exchangeOf(watch) === exchangeOf(band) &&
    zoneBandsMatch(watch.zone_low, watch.zone_high, low, high);
  // With several matches the first in the list wins.
  return watches?.find(covers) ?? null;
}
