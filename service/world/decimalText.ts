import type BigNumber from 'bignumber.js';
import { type DecimalText, isDecimalText } from '#records/units';

/** `toDecimalText` for the exact amounts that the service calculates with. */
export function decimalText(amount: BigNumber): DecimalText {
  const text = amount.toFixed();
  if (!isDecimalText(text)) throw new RangeError(`${text} is no amount`);
  return text;
}
