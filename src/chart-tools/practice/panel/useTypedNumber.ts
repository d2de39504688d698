import { useState } from 'react';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import { writeTypedNumber } from '#ui/typedNumber';

/** A number of a store as the text of a field. */
export interface TypedNumber {
  readonly text: string;
  /** The text is no clear number, so the store has none, and no order may be placed with it. */
  readonly isUnclear: boolean;
  /** Market price for the field, if it decides what the text means. Practice prices may be far from it. */
  readonly market: number | undefined;
  readonly type: (text: string) => void;
}

interface Typed {
  readonly text: string;
  readonly number: number | null;
}

/**
 * Keeps the typed text ("0.") until the number changes elsewhere: by a line on the chart, or by an order. A `market`
 * price shows which number an ambiguous "65,000" is.
 */
export function useTypedNumber(
  value: number | null,
  write: (number: number | null) => void,
  market?: number,
): TypedNumber {
  const [typed, setTyped] = useState<Typed | null>(null);
  if (typed && typed.number !== value) setTyped(null);
  const text = typed?.text ?? (value === null ? '' : writeTypedNumber(value));
  return {
    text,
    isUnclear: typed?.number === null && text.trim() !== '',
    market: parseStrictDecimal(text) === null ? market : undefined,
    type(next) {
      const number = parseStrictDecimal(next, market);
      setTyped({ text: next, number });
      write(number);
    },
  };
}
