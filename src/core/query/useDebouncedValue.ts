import { useEffect, useRef, useState } from 'react';
import { areDifferent } from './areDifferent';

interface Waiting<Value> {
  readonly value: Value;
  readonly timer: ReturnType<typeof setTimeout>;
}

/**
 * The value once it has stayed the same for `ms`, so that not every keystroke sends a request. Records are compared by
 * content, like query keys: an order that is rebuilt with each price has not changed.
 */
export function useDebouncedValue<Value>(value: Value, ms: number): Value {
  const [settled, setSettled] = useState(value);
  const waiting = useRef<Waiting<Value>>(null);
  useEffect(() => {
    const latest = waiting.current ? waiting.current.value : settled;
    if (!areDifferent(value, latest)) return;
    clearTimeout(waiting.current?.timer);
    waiting.current = { value, timer: setTimeout(() => setSettled(() => value), ms) };
  });
  useEffect(
    () => () => {
      clearTimeout(waiting.current?.timer);
      waiting.current = null;
    },
    [],
  );
  return ms > 0 ? settled : value;
}
