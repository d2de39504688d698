import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import { roundDownToStep } from '#engines/orders/roundDownToStep';
import { type DecimalText, type Fraction, toDecimalText } from '#records/units';

/** No exchange has smaller steps. */
const MOST_DECIMALS = 8;

/** Quantity that the exchange closes for a share of a position; null if the share is less than its smallest step. */
export function partToClose(qty: DecimalText, share: Fraction, step?: number | null): DecimalText | null {
  const part = roundDownToStep(roundDecimal((numberOrNull(qty) ?? 0) * Number(share), MOST_DECIMALS), step || null);
  return part > 0 ? toDecimalText(part) : null;
}
