import type { Fraction, TimeframeCode, UnixSeconds } from '#records/units';
import { averageRange } from '#service/market/averageRange';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import { barStart } from '#service/prices/timeframes';

const BARS = 14;
const MEAN_DAYS = 20;

/** How far a pair moves within a bar of this timeframe, as a share of its price; 0 for a coin that is too new. */
export function usualMove(prices: Prices, pair: Pair, tf: TimeframeCode, time: UnixSeconds): Fraction {
  const bars = prices.candles(pair, tf, BARS, barStart(tf, time) - 1);
  return (averageRange(bars) ?? 0) / prices.priceOf(pair, time);
}

/** The mean price of the last weeks. */
export function meanPrice(prices: Prices, pair: Pair, time: UnixSeconds): number {
  const days = prices.candles(pair, 'D', MEAN_DAYS, barStart('D', time) - 1);
  return days.reduce((sum, { close }) => sum + close, 0) / days.length;
}
