import { useEffect, useState } from 'react';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';

/** Whether what has opened has been there long enough to be meant by a press. Whoever types in it has seen it too. */
export function useSettled(open: boolean) {
  const [isSettled, setSettled] = useState(false);
  const settle = () => setSettled(true);
  useEffect(() => {
    if (!open) return;
    const timer = setTimeout(() => setSettled(true), DOUBLE_CLICK_MS);
    return () => {
      clearTimeout(timer);
      setSettled(false);
    };
  }, [open]);
  return { isSettled, settle };
}
