import { type RefObject, useLayoutEffect, useRef } from 'react';

/** Called off when the component leaves the screen: for what has to end with it. */
export function useLeaving(): RefObject<AbortSignal | undefined> {
  const leaving = useRef<AbortSignal>(undefined);
  useLayoutEffect(() => {
    const controller = new AbortController();
    leaving.current = controller.signal;
    return () => controller.abort();
  }, []);
  return leaving;
}
