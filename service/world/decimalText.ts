import type BigNumber from 'bignumber.js';
import type { DecimalText } from '#records/units';

const isDecimal = (text: string): text is DecimalText => /^-?\d+(\.\d+)?$/.test(text);

/** An amount as it travels: every digit, no exponent. */
export function decimalText(amount: BigNumber): DecimalText {
  const text = amount.toFixed();
  if (!isDecimal(text)) throw new RangeError(`${text} is no amount`);
  return text;
}
