import { isFarOff } from './isFarOff';
import { parseStrictDecimal } from './parseStrictDecimal';

/** Whether something was typed that is no price, could be two, or can't be meant where the market's price is known. */
export function isUnclearPrice(text: string, market = 0): boolean {
  const price = parseStrictDecimal(text);
  return text.trim() !== '' && (price === null || isFarOff(price, market));
}
