import { useRef } from 'react';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';

/** For buttons that trade: the second click of a double click is none of its own. */
export function useSinglePress(act: () => void): () => void {
  const lastPress = useRef(Number.NEGATIVE_INFINITY);
  return () => {
    const now = performance.now();
    const isSecond = now - lastPress.current < DOUBLE_CLICK_MS;
    lastPress.current = now;
    if (!isSecond) act();
  };
}
