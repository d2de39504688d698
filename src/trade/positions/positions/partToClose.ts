import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import { type DecimalText, type Fraction, toDecimalText } from '#records/units';

/** No exchange counts in smaller steps. */
const MOST_DECIMALS = 8;

/** So much of a position, as it is sent; null when nothing is left of it after rounding. */
export function partToClose(qty: DecimalText, share: Fraction): DecimalText | null {
  const part = roundDecimal((numberOrNull(qty) ?? 0) * Number(share), MOST_DECIMALS);
  return part > 0 ? toDecimalText(part) : null;
}
