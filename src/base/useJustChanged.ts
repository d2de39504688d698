import { useEffect, useRef } from 'react';
import { DOUBLE_CLICK_MS } from './doubleClick';

/**
 * Tells whether a value has changed within the last moment, so that a press on a switch which another tab has just turned
 * doesn't turn it back: it was meant for what stood there before.
 */
export function useJustChanged(value: unknown): () => boolean {
  const last = useRef({ value, at: Number.NEGATIVE_INFINITY });
  useEffect(() => {
    if (last.current.value !== value) last.current = { value, at: performance.now() };
  }, [value]);
  return () => performance.now() - last.current.at < DOUBLE_CLICK_MS;
}
