import { HOUR } from '#base/durations';
import type { Percent, UnixSeconds } from '#records/units';
import type { Pair } from './pairs';
import { driftAt, seedOf } from './random';

const PERIOD = 8 * HOUR;

/** Time of the next funding payment. */
export const nextFunding = (time: UnixSeconds): UnixSeconds => time - (time % PERIOD) + PERIOD;

/**
 * Funding rate that longs pay to shorts at the end of the current period, in percent of the position's value. It stays
 * high or low for some days, and differs a little between exchanges.
 */
export function fundingRate({ symbol, exchange }: Pair, time: UnixSeconds): Percent {
  const period = nextFunding(time) / PERIOD;
  const coin = driftAt(seedOf(symbol), period / 7.3);
  const own = driftAt(seedOf(exchange + symbol), period / 1.3);
  return Math.round((0.007 + 0.013 * coin + 0.004 * own) * 1e4) / 1e4;
}
