import { isUnclearPrice } from '#engines/orders/isUnclearPrice';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import type { WaitingEntry } from '#engines/orders/sizedEntry';
import type { Direction } from '#records/units';
import type { ZoneForm } from './ZoneForm';

export interface ZoneBand {
  readonly low: number;
  readonly high: number;
}

/** The typed band. Null until both ends are clear, even beside the market's price, and in order. */
export function typedBand({ zonaLow, zonaHigh }: ZoneForm, market = 0): ZoneBand | null {
  if (isUnclearPrice(zonaLow, market) || isUnclearPrice(zonaHigh, market)) return null;
  const [low, high] = [parseStrictDecimal(zonaLow), parseStrictDecimal(zonaHigh)];
  return low !== null && high !== null && low < high ? { low, high } : null;
}

/** Distance from the middle of the band to the stop, which is half the market's average range outside the band. */
export const zonaSlDistance = ({ low, high }: ZoneBand, range: number | null): number =>
  (high - low) / 2 + (range ?? 0) * 0.5;

/** The trade that a zone would become. Null while the market's range is loading. */
export function entryInBand(
  pair: string,
  direction: Direction,
  band: ZoneBand,
  range: number | null | undefined,
): WaitingEntry | null {
  if (range === undefined) return null;
  const entry = (band.low + band.high) / 2;
  const distance = zonaSlDistance(band, range);
  if (!(distance > 0)) return null;
  return direction === 'long'
    ? { pair, direction, entry, stop: entry - distance, farthest: band.high }
    : { pair, direction, entry, stop: entry + distance, farthest: band.low };
}
