import { roundDecimal } from '#base/roundDecimal';
import type { SuggestedRange } from '#records/gridBots';
import type { TimeframeCode } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';

const BARS = 14;
const USUAL_MULTIPLE = 5;
/** Lower end of the range, as a fraction of the price, if its width would take it below zero. */
const LOWEST_SHARE = 0.5;

/** Suggests a range around the current price. Each side is `multiple` times the average range of a bar. */
export function suggestRange(prices: Prices, pair: Pair, tf: TimeframeCode, multiple = USUAL_MULTIPLE): SuggestedRange {
  const current = prices.priceOf(pair);
  // The newest bar is incomplete, so it counts only if a new coin has no other.
  const bars = prices.candles(pair, tf, BARS + 1);
  const whole = bars.length > 1 ? bars.slice(0, -1) : bars;
  const atr = whole.reduce((sum, { high, low }) => sum + high - low, 0) / whole.length;
  const width = atr * (multiple || USUAL_MULTIPLE);
  const onStep = (price: number) => roundDecimal(price, pair.priceDecimals);
  return {
    low: onStep(current > width ? current - width : current * LOWEST_SHARE),
    high: onStep(current + width),
    atr: roundDecimal(atr, pair.priceDecimals + 2),
    current,
  };
}
