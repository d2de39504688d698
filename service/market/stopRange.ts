import type { UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import { averageRange } from './averageRange';

/** Average range of the last 14 complete hours. Stops of zones and of the order panel are based on it. */
export const stopRange = (prices: Prices, pair: Pair, at?: UnixSeconds): number =>
  averageRange(prices.candles(pair, '60', 15, at).slice(0, -1)) ?? 0;
