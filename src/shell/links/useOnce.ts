import { useEffect, useEffectEvent, useRef } from 'react';

/** Runs work once when the page opens. Effects may run twice, but a link can be used only once. */
export function useOnce(work: () => void): void {
  const isDone = useRef(false);
  const start = useEffectEvent(work);
  useEffect(() => {
    if (isDone.current) return;
    isDone.current = true;
    start();
  }, []);
}
