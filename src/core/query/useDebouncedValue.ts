import { useEffect, useState } from 'react';

/** The value once it has stayed the same for that long, so that a request is not made for every keystroke. */
export function useDebouncedValue<Value>(value: Value, ms: number): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), ms);
    return () => clearTimeout(timer);
  }, [value, ms]);
  return ms > 0 ? settled : value;
}
