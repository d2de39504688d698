import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import { type DecimalText, type Fraction, toDecimalText } from '#records/units';

/** No exchange has smaller steps. */
const MOST_DECIMALS = 8;

/** Quantity to send for a share of a position; null if rounding leaves nothing. */
export function partToClose(qty: DecimalText, share: Fraction): DecimalText | null {
  const part = roundDecimal((numberOrNull(qty) ?? 0) * Number(share), MOST_DECIMALS);
  return part > 0 ? toDecimalText(part) : null;
}
