import { DAY } from '#base/durations';
import { toMs, type UnixMs, type UnixSeconds } from '#records/units';
import { createPrices, type Prices } from '#service/prices/createPrices';

/** Highest number of days that a decision looks ahead. */
const DAYS = 45;

let horizon: UnixMs = 0;
const prices = createPrices(() => horizon);

/**
 * Prices with those still to come, and without any that were set by hand. Ready-made pasts are based on them, so they
 * are the same at every start.
 */
export function foresightFrom(now: UnixSeconds): Prices {
  horizon = Math.max(horizon, toMs(now + DAYS * DAY));
  return prices;
}
