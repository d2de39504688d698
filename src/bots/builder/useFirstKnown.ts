import { useState } from 'react';

/**
 * Keeps the first known value, because a form must not switch to another coin or price by itself. Starts over when `of`
 * changes.
 */
export function useFirstKnown<Value>(value: Value | undefined, of = ''): Value | undefined {
  const [first, setFirst] = useState({ of, value });
  if (first.of === of && (first.value !== undefined || value === undefined)) return first.value;
  setFirst({ of, value });
  return value;
}
