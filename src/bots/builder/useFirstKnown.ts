import { useState } from 'react';

/**
 * What was known first, however it changes later: a form must not turn to another coin or price by itself. Where `of`
 * names something else, it begins anew.
 */
export function useFirstKnown<Value>(value: Value | undefined, of = ''): Value | undefined {
  const [first, setFirst] = useState({ of, value });
  if (first.of === of && (first.value !== undefined || value === undefined)) return first.value;
  setFirst({ of, value });
  return value;
}
