import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';
import type { Prices } from './createPrices';
import type { Pair } from './pairs';

/**
 * The first second of a stretch, both ends included, whose prices show something, or null when none does. It looks at
 * ever smaller parts, so what a part shows must show in the whole as well, like a price that was reached.
 */
export function firstSecond(
  prices: Prices,
  pair: Pair,
  from: UnixSeconds,
  to: UnixSeconds,
  shows: (bar: Candle) => boolean,
): UnixSeconds | null {
  if (from > to || !shows(prices.between(pair, from, to))) return null;
  let [earliest, latest] = [Number(from), Number(to)];
  while (earliest < latest) {
    const middle = Math.floor((earliest + latest) / 2);
    if (shows(prices.between(pair, earliest, middle))) latest = middle;
    else earliest = middle + 1;
  }
  return earliest;
}
