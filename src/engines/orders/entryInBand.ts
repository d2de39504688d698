import type { Direction } from '#records/units';
import type { Entry } from './plannedEntry';

/** The prices of a zone. */
export interface ZoneBand {
  readonly low: number;
  readonly high: number;
}

/** The trade that a zone would become. Its stop lies half the market's average range outside the band. */
export function entryInBand(direction: Direction, { low, high }: ZoneBand, range: number): Entry {
  const entry = (low + high) / 2;
  const distance = (high - low + range) / 2;
  // No price falls to 0, so the stop of a very wide zone ends above it.
  return direction === 'long'
    ? { direction, entry, stop: Math.max(entry - distance, entry / 100), farthest: high }
    : { direction, entry, stop: entry + distance, farthest: low };
}
