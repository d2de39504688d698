import { useRef } from 'react';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';

const sameEachTime = () => '';

/**
 * For buttons that trade: ignores the second click of a double click. A press with another order in the form than after
 * the last press always counts, however soon it comes.
 */
export function useSinglePress(act: () => void, readForm: () => string = sameEachTime): () => void {
  const last = useRef({ time: Number.NEGATIVE_INFINITY, form: '' });
  return () => {
    const time = performance.now();
    const isSecond = time - last.current.time < DOUBLE_CLICK_MS && readForm() === last.current.form;
    if (!isSecond) act();
    last.current = { time, form: readForm() };
  };
}
