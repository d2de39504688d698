import { useState } from 'react';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import { writeTypedNumber } from '#ui/typedNumber';

/** A number of a store as the text of a field. */
export interface TypedNumber {
  readonly text: string;
  /** It can't be read, so the store has none: nothing may be ordered with that. */
  readonly isUnclear: boolean;
  readonly type: (text: string) => void;
}

interface Typed {
  readonly text: string;
  readonly number: number | null;
}

/** Keeps what is typed as it stands ("0."), until the number is changed elsewhere: by a line on the chart, or an order. */
export function useTypedNumber(value: number | null, write: (number: number | null) => void): TypedNumber {
  const [typed, setTyped] = useState<Typed | null>(null);
  if (typed && typed.number !== value) setTyped(null);
  const text = typed?.text ?? (value === null ? '' : writeTypedNumber(value));
  return {
    text,
    isUnclear: text.trim() !== '' && parseStrictDecimal(text) === null,
    type(next) {
      const number = parseStrictDecimal(next);
      setTyped({ text: next, number });
      write(number);
    },
  };
}
