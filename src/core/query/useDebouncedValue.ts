import { useEffect, useState } from 'react';
import { areDifferent } from './areDifferent';

/**
 * The value once it has stayed the same for that long, so that a request is not made for every keystroke. Records are
 * the same when their content is, as in the keys of queries: an order that is made anew with each price has not
 * changed.
 */
export function useDebouncedValue<Value>(value: Value, ms: number): Value {
  const [latest, setLatest] = useState(value);
  const [settled, setSettled] = useState(value);
  if (areDifferent(value, latest)) setLatest(() => value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => latest), ms);
    return () => clearTimeout(timer);
  }, [latest, ms]);
  return ms > 0 ? settled : value;
}
