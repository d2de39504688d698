import type { UnixSeconds } from '#records/units';
import type { Band, Prices } from './createPrices';
import type { Pair } from './pairs';

/** Up to where somebody has watched a price, and what it was then; null when they begin to look there. */
export interface Seen {
  readonly time: UnixSeconds;
  readonly price: number | null;
}

export const seenAt = (prices: Prices, pair: Pair, time: UnixSeconds): Seen => ({
  time,
  price: prices.priceOf(pair, time),
});

export const isInBand = ({ low, high }: Band, price: number): boolean => low <= price && price <= high;

/** The second in which the price next comes into a band from outside, or null when it hasn't by `to`. */
export function nextEntry(prices: Prices, pair: Pair, band: Band, seen: Seen, to: UnixSeconds): UnixSeconds | null {
  // The price may have been moved within the very second that was seen last.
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

/** The same for a price that was outside in the given second, if only for a moment. */
function entryAfter(prices: Prices, pair: Pair, band: Band, time: UnixSeconds, to: UnixSeconds): UnixSeconds | null {
  const price = prices.priceOf(pair, time);
  if (isInBand(band, price)) return time;
  const edge = price < band.low ? { low: 0, high: band.low } : { low: band.high, high: Number.POSITIVE_INFINITY };
  return prices.firstBeyond(pair, edge, time, to);
}

/** How long whoever was told of an entry is left in peace. */
const PAUSE = 24 * 3600;

/** A band that counts only since somebody knows of it. */
export interface KnownBand extends Band {
  readonly since?: UnixSeconds;
}

/** All entries up to `to` that are worth telling, and from where to look on. */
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
