import { DAY, HOUR } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import type { Pair } from './pairs';
import { driftAt, seedOf } from './random';

/** Open interest in coins. It changes over days, and a little within the hour. */
export function openInterest(pair: Pair, time: UnixSeconds): number {
  const seed = seedOf(pair.exchange + pair.symbol);
  const usual = (0.6 * pair.dailyMillions * 1e6) / pair.usualPrice;
  return usual * (1 + 0.25 * driftAt(seed, time / (5 * DAY)) + 0.02 * driftAt(seed + 1, time / HOUR));
}
