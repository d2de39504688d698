import type { Fraction, TimeframeCode, UnixSeconds } from '#records/units';
import { averageRange } from '#service/market/averageRange';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import { barStart } from '#service/prices/timeframes';

const BARS = 14;
const MEAN_DAYS = 20;

/** Average range of a bar as a fraction of the price; 0 for a coin with too few bars. */
export function usualMove(prices: Prices, pair: Pair, tf: TimeframeCode, time: UnixSeconds): Fraction {
  const bars = prices.candles(pair, tf, BARS, barStart(tf, time) - 1);
  return (averageRange(bars) ?? 0) / prices.priceOf(pair, time);
}

/** Average closing price of the last 20 days. */
export function meanPrice(prices: Prices, pair: Pair, time: UnixSeconds): number {
  const days = prices.candles(pair, 'D', MEAN_DAYS, barStart('D', time) - 1);
  return days.reduce((sum, { close }) => sum + close, 0) / days.length;
}
