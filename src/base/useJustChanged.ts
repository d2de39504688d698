import { useEffect, useRef } from 'react';
import { DOUBLE_CLICK_MS } from './doubleClick';

/**
 * Returns whether a value has changed within the last moment. A press on a switch that another tab has just flipped was
 * meant for the old value, and must not flip it back.
 */
export function useJustChanged(value: unknown): () => boolean {
  const last = useRef({ value, at: Number.NEGATIVE_INFINITY });
  useEffect(() => {
    if (last.current.value !== value) last.current = { value, at: performance.now() };
  }, [value]);
  return () => performance.now() - last.current.at < DOUBLE_CLICK_MS;
}
