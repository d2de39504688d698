import { withoutThousands } from '#base/withoutThousands';

/** An integer with one kind of separator between its thousands, or none. */
const WHOLE = /^-?(?:\d*|\d{1,3}([.,])\d{3}(?:\1\d{3})*)$/;

/** A number like "1.000" where three decimals make no sense. Many users who type it mean a thousand. */
const POINTED = /^-?[1-9]\d{0,2}\.\d{3}$/;

/** Nobody means such a number, but a key may be held down. From 1e21 on no request could carry it. */
const TOO_LARGE = 1e15;

/**
 * Reads a number as users type it here and as other programs write it: "0,5", "0.5", "1,234.50", "1.234,50". Null if it
 * is no number or ambiguous: "65,000" may mean 65000 or 65, and so may "65.000" where at most two `decimals` are kept.
 * A price `near` the number can show which is meant.
 */
export function readTypedNumber(typed: string, decimals = 3, near = 0): number | null {
  const text = withoutThousands(typed.replace(/\s/g, ''), near);
  if (text === null || (decimals < 3 && POINTED.test(text))) return null;
  const at = Math.max(text.lastIndexOf(','), text.lastIndexOf('.'));
  // A separator that occurs twice separates thousands: "1,234,567".
  const isDecimalSign = at >= 0 && text.indexOf(text.charAt(at)) === at;
  const [whole, fraction] = isDecimalSign ? [text.slice(0, at), text.slice(at + 1)] : [text, ''];
  if (!WHOLE.test(whole) || !/^\d*$/.test(fraction) || !/\d/.test(text)) return null;
  const number = Number(`${whole.replace(/[.,]/g, '')}.${fraction}`);
  return Math.abs(number) < TOO_LARGE ? number : null;
}

const plain = new Intl.NumberFormat('en-US', { useGrouping: false, maximumFractionDigits: 20 });

/** Writes a number as users type it, "1234.5", without rounding errors behind its last digit. */
export const writeTypedNumber = (number: number): string => plain.format(Number(number.toPrecision(15)));
