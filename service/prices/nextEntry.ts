import { DAY } from '#base/durations';
import { roundDecimal } from '#base/roundDecimal';
import type { UnixSeconds } from '#records/units';
import type { Band, Prices } from './createPrices';
import type { Pair } from './pairs';

/** A band that the price has entered. Further entries are not reported before `until`. */
interface Pause extends Band {
  readonly until: UnixSeconds;
}

/** How far a price has been checked, and what it was then. `price` is null if watching only begins at `time`. */
export interface Seen {
  readonly time: UnixSeconds;
  readonly price: number | null;
  readonly pauses?: readonly Pause[];
}

export const seenAt = (prices: Prices, pair: Pair, time: UnixSeconds): Seen => ({
  time,
  price: prices.priceOf(pair, time),
});

export const isInBand = ({ low, high }: Band, price: number): boolean => low <= price && price <= high;

/** Second in which the price next enters the band from outside; null if it hasn't by `to`. */
export function nextEntry(prices: Prices, pair: Pair, band: Band, seen: Seen, to: UnixSeconds): UnixSeconds | null {
  // The price may have been set within the second that was checked last.
  const price = prices.priceOf(pair, seen.time);
  const before = seen.price ?? price;
  if (!isInBand(band, before)) {
    const hasJumped = Math.min(before, price) <= band.high && Math.max(before, price) >= band.low;
    return hasJumped ? seen.time : entryAfter(prices, pair, band, seen.time, to);
  }
  const step = 10 ** -pair.priceDecimals;
  const around = { low: band.low - step, high: band.high + step };
  const left = isInBand(band, price) ? prices.firstBeyond(pair, around, seen.time, to) : seen.time;
  return left === null ? null : entryAfter(prices, pair, band, left, to);
}

/** The next entry of a price that was outside the band during the second `time`, if only for a moment. */
function entryAfter(prices: Prices, pair: Pair, band: Band, time: UnixSeconds, to: UnixSeconds): UnixSeconds | null {
  const price = prices.priceOf(pair, time);
  if (isInBand(band, price)) return time;
  const edge = price < band.low ? { low: 0, high: band.low } : { low: band.high, high: Number.POSITIVE_INFINITY };
  return prices.firstBeyond(pair, edge, time, to);
}

/** Price with which a band was entered in the second `at`. The price may have left the band again within the second. */
export const entryPrice = (prices: Prices, pair: Pair, { low, high }: Band, at: UnixSeconds): number =>
  roundDecimal(Math.min(Math.max(prices.priceOf(pair, at), low), high), pair.priceDecimals);

/** Seconds after an entry in which further ones into the same band are not reported. */
const PAUSE = DAY;

export interface KnownBand extends Band {
  /** Entries count only from then on. */
  readonly since?: UnixSeconds;
  /** Distance by which the band may have moved since its last entry. */
  readonly drift?: number;
}

const isSame = ({ low, high, drift = 0 }: KnownBand, before: Band): boolean =>
  Math.abs(before.low - low) <= drift && (before.high === high || Math.abs(before.high - high) <= drift);

/** Entries into any of the bands up to `to`, and the point from which to check on. Each band has its own pauses. */
export function entriesInto<Wanted extends KnownBand>(
  prices: Prices,
  pair: Pair,
  bands: readonly Wanted[],
  seen: Seen,
  to: UnixSeconds,
): { readonly entries: readonly { readonly at: UnixSeconds; readonly band: Wanted }[]; readonly seen: Seen } {
  const entries: { readonly at: UnixSeconds; readonly band: Wanted }[] = [];
  const { pauses = [] } = seen;
  const later = pauses.filter(({ until }) => until > to);
  for (const band of bands) {
    const paused = pauses.filter((pause) => isSame(band, pause)).map(({ until }) => until);
    let since = Math.max(seen.time, band.since ?? 0, ...paused);
    while (since <= to) {
      const at = nextEntry(prices, pair, band, since > seen.time ? { time: since, price: null } : seen, to);
      if (at === null) break;
      entries.push({ at, band });
      since = at + PAUSE;
      later.push({ low: band.low, high: band.high, until: since });
    }
  }
  return { entries: entries.sort((a, b) => a.at - b.at), seen: { ...seenAt(prices, pair, to), pauses: later } };
}
