import { useEffect, useEffectEvent, useRef } from 'react';

/** Does something when the page opens. Effects may run twice, but what a link brings counts once. */
export function useOnce(work: () => void): void {
  const isDone = useRef(false);
  const start = useEffectEvent(work);
  useEffect(() => {
    if (isDone.current) return;
    isDone.current = true;
    start();
  }, []);
}
