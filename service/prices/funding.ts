import type { Percent, UnixSeconds } from '#records/units';
import type { Pair } from './pairs';
import { randomFrom, seedOf, swing } from './random';

const PERIOD = 8 * 3600;

/** When longs and shorts next pay each other. */
export const nextFunding = (time: UnixSeconds): UnixSeconds => time - (time % PERIOD) + PERIOD;

/** What longs pay to shorts at the end of this period, of their position's value. */
export function fundingRate(pair: Pair, time: UnixSeconds): Percent {
  const random = randomFrom(seedOf(pair.symbol), nextFunding(time));
  return Math.round((0.008 + 0.006 * swing(random)) * 1e4) / 1e4;
}
