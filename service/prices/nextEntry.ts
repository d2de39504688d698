import type { UnixSeconds } from '#records/units';
import type { Prices } from './createPrices';
import { firstSecond } from './firstSecond';
import type { Pair } from './pairs';

/** Prices from one to another, both included. */
export interface Band {
  readonly low: number;
  readonly high: number;
}

/** Up to where somebody has watched a price, and what it was then. */
export interface Seen {
  readonly time: UnixSeconds;
  readonly price: number;
}

export const seenNow = (prices: Prices, pair: Pair, time = prices.now()): Seen => ({
  time,
  price: prices.priceOf(pair, time),
});

export const isInBand = ({ low, high }: Band, price: number): boolean => low <= price && price <= high;

const overlap = (one: Band, other: Band): boolean => one.low <= other.high && other.low <= one.high;

/** The second in which the price next comes into a band from outside, or null when it hasn't by `to`. */
export function nextEntry(prices: Prices, pair: Pair, band: Band, seen: Seen, to: UnixSeconds): UnixSeconds | null {
  // The price may have been moved within the very second that was seen last.
  const price = prices.priceOf(pair, seen.time);
  const next = Number(seen.time) + 1;
  if (!isInBand(band, seen.price)) {
    const jump = { low: Math.min(seen.price, price), high: Math.max(seen.price, price) };
    return overlap(band, jump) ? seen.time : firstSecond(prices, pair, next, to, (bar) => overlap(band, bar));
  }
  const left = isInBand(band, price)
    ? firstSecond(prices, pair, next, to, ({ low, high }) => low < band.low || high > band.high)
    : seen.time;
  return left === null ? null : firstSecond(prices, pair, Number(left) + 1, to, (bar) => overlap(band, bar));
}
