import { isFarOff, type PriceRange } from './isFarOff';
import { parseStrictDecimal } from './parseStrictDecimal';

/** Whether a typed text is no price, could mean two numbers, or is too far from a known market price. */
export function isUnclearPrice(text: string, market = 0, range?: PriceRange): boolean {
  const price = parseStrictDecimal(text);
  return text.trim() !== '' && (price === null || isFarOff(price, market, range));
}
