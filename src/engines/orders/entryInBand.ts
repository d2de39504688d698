import type { Direction } from '#records/units';
import { firstReached } from './firstReached';
import type { Entry } from './plannedEntry';

/** The prices of a zone. */
export interface ZoneBand {
  readonly low: number;
  readonly high: number;
}

/** The trade that a zone would become. Its stop lies half the market's average range outside the band. */
export function entryInBand(direction: Direction, { low, high }: ZoneBand, range: number): Entry {
  const entry = firstReached(direction, low, high);
  // No price falls to 0, so the stop of a very wide zone ends above it.
  const stop = direction === 'long' ? Math.max(low - range / 2, entry / 100) : high + range / 2;
  return { direction, entry, stop };
}
