import { toDecimalText } from '#records/units';
import { isFarOff, type PriceRange } from './isFarOff';
import { parseStrictDecimal } from './parseStrictDecimal';
import type { Reason } from './refusalOf';

/** Whether a typed text is no price, could mean two numbers, or is too far from a known market price. */
export function isUnclearPrice(text: string, market = 0, range?: PriceRange): boolean {
  const price = parseStrictDecimal(text, market);
  return text.trim() !== '' && (price === null || isFarOff(price, market, range));
}

/**
 * Says why a price is refused. If it is a number, the market's rough price shows what is meant: 1000PEPE costs a
 * thousand times as much as the one coin that many people think of.
 */
export function whyUnclear(text: string, market = 0): Reason {
  if (parseStrictDecimal(text, market) === null) return { key: 'ui.unclearNumber', values: { text } };
  return { key: 'orderPanel.signalFarOff', values: { text, market: toDecimalText(Number(market.toPrecision(2))) } };
}
