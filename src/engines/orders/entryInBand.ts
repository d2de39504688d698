import type { Direction } from '#records/units';
import type { WaitingEntry } from './sizedEntry';

/** The prices of a zone. */
export interface ZoneBand {
  readonly low: number;
  readonly high: number;
}

/** Distance from the middle of the band to the stop, which is half the market's average range outside the band. */
const stopDistance = ({ low, high }: ZoneBand, range: number | null): number => (high - low) / 2 + (range ?? 0) * 0.5;

/** The trade that a zone would become. Null while the market's range is loading. */
export function entryInBand(
  pair: string,
  direction: Direction,
  band: ZoneBand,
  range: number | null | undefined,
): WaitingEntry | null {
  if (range === undefined) return null;
  const entry = (band.low + band.high) / 2;
  const distance = stopDistance(band, range);
  if (!(distance > 0)) return null;
  return direction === 'long'
    ? { pair, direction, entry, stop: entry - distance, farthest: band.high }
    : { pair, direction, entry, stop: entry + distance, farthest: band.low };
}
