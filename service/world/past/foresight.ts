import { toMs, type UnixMs, type UnixSeconds } from '#records/units';
import { createPrices, type Prices } from '#service/prices/createPrices';
import { DAY } from '#service/prices/timeframes';

/** The longest that an invented decision looks ahead. */
const DAYS = 45;

let horizon: UnixMs = 0;
const prices = createPrices(() => horizon);

/**
 * The prices with those to come, and undisturbed by whoever moves the market. Pasts are invented with them, so that
 * they are the same whenever somebody looks.
 */
export function foresightFrom(now: UnixSeconds): Prices {
  horizon = Math.max(horizon, toMs(now + DAYS * DAY));
  return prices;
}
