import type { UnixSeconds } from '#records/units';
import type { Band, Prices } from './createPrices';
import type { Pair } from './pairs';

/** How far a price has been checked, and what it was then. `price` is null if watching only begins at `time`. */
export interface Seen {
  readonly time: UnixSeconds;
  readonly price: number | null;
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

/** Seconds after an entry in which further ones are not reported. */
const PAUSE = 24 * 3600;

/** A band whose entries count only from `since` on. */
export interface KnownBand extends Band {
  readonly since?: UnixSeconds;
}

/** Entries into any of the bands up to `to`, with a pause after each, and the point from which to check on. */
export function entriesInto<Wanted extends KnownBand>(
  prices: Prices,
  pair: Pair,
  bands: readonly Wanted[],
  since: Seen,
  to: UnixSeconds,
): { readonly entries: readonly { readonly at: UnixSeconds; readonly band: Wanted }[]; readonly seen: Seen } {
  const entries: { readonly at: UnixSeconds; readonly band: Wanted }[] = [];
  let seen = since;
  while (seen.time <= to) {
    const from = seen;
    const next = bands
      .flatMap((band) => {
        const { since: known = 0 } = band;
        if (known > to) return [];
        const at = nextEntry(prices, pair, band, known > from.time ? { time: known, price: null } : from, to);
        return at === null ? [] : { at, band };
      })
      .sort((a, b) => Number(a.at) - Number(b.at))[0];
    if (!next) return { entries, seen: seenAt(prices, pair, to) };
    entries.push(next);
    seen = { time: Number(next.at) + PAUSE, price: null };
  }
  return { entries, seen };
}
