import { type RefObject, useLayoutEffect, useRef } from 'react';

/** A ref to a signal that aborts when the component unmounts. */
export function useLeaving(): RefObject<AbortSignal | undefined> {
  const leaving = useRef<AbortSignal>(undefined);
  useLayoutEffect(() => {
    const controller = new AbortController();
    leaving.current = controller.signal;
    return () => controller.abort();
  }, []);
  return leaving;
}
