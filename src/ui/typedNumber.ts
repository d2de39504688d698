import { mayBeThousands } from '#base/mayBeThousands';

/** With one kind of sign between its thousands, or none. */
const WHOLE = /^-?(?:\d*|\d{1,3}([.,])\d{3}(?:\1\d{3})*)$/;

/** "1.000" where no third decimal can be meant: to many who type it a thousand. */
const POINTED = /^-?[1-9]\d{0,2}\.\d{3}$/;

/** Nobody means it, but a key may be held down. From 1e21 on no request could carry it. */
const TOO_LARGE = 1e15;

/**
 * Reads a number as people type it here and as other programs write it: "0,5", "0.5", "1,234.50", "1.234,50". Null for
 * what is no number or could be two: "65,000" may be sixty-five thousand, or sixty-five, and so may "65.000" be where at
 * most two `decimals` are kept.
 */
export function readTypedNumber(typed: string, decimals = 3): number | null {
  const text = typed.replace(/\s/g, '');
  if (mayBeThousands(text) || (decimals < 3 && POINTED.test(text))) return null;
  const at = Math.max(text.lastIndexOf(','), text.lastIndexOf('.'));
  // A sign that stands there twice parts thousands: "1,234,567".
  const isDecimalSign = at >= 0 && text.indexOf(text.charAt(at)) === at;
  const [whole, fraction] = isDecimalSign ? [text.slice(0, at), text.slice(at + 1)] : [text, ''];
  if (!WHOLE.test(whole) || !/^\d*$/.test(fraction) || !/\d/.test(text)) return null;
  const number = Number(`${whole.replace(/[.,]/g, '')}.${fraction}`);
  return Math.abs(number) < TOO_LARGE ? number : null;
}

const plain = new Intl.NumberFormat('en-US', { useGrouping: false, maximumFractionDigits: 20 });

/** As one types it: "1234.5", without what reckoning leaves behind the last digit that counts. */
export const writeTypedNumber = (number: number): string => plain.format(Number(number.toPrecision(15)));
