import { useEffect, useState } from 'react';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';

/**
 * Whether what has opened has been there long enough to be meant by a press: half a second after the last one that was
 * not. Whoever types in it has seen it too.
 */
export function useSettled(open: boolean) {
  const [isSettled, setSettled] = useState(false);
  const settle = () => setSettled(true);
  useEffect(() => {
    if (!open || isSettled) return;
    const wait = () => setTimeout(() => setSettled(true), DOUBLE_CLICK_MS);
    let timer = wait();
    const waitAgain = () => {
      clearTimeout(timer);
      timer = wait();
    };
    window.addEventListener('pointerdown', waitAgain, { capture: true });
    return () => {
      clearTimeout(timer);
      window.removeEventListener('pointerdown', waitAgain, { capture: true });
    };
  }, [open, isSettled]);
  if (!open && isSettled) setSettled(false);
  return { isSettled, settle };
}
