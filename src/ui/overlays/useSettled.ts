import { useCallback, useEffect, useState } from 'react';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';

/**
 * Whether what has opened has been there long enough to be meant by a press: half a second after the last one that was
 * not. Whoever types in it has seen it too. What is `unasked` may lie unseen behind another window: its half second
 * begins anew whenever the page gets the focus, and with `beginAnew`.
 */
export function useSettled(open: boolean, unasked: boolean) {
  const [isSettled, setSettled] = useState(false);
  const [begun, setBegun] = useState(0);
  const settle = () => setSettled(true);
  const beginAnew = useCallback(() => {
    setSettled(false);
    setBegun((times) => times + 1);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the time starts again with each beginning
  useEffect(() => {
    if (!open || isSettled) return;
    const timer = setTimeout(() => setSettled(true), DOUBLE_CLICK_MS);
    window.addEventListener('pointerdown', beginAnew, { capture: true });
    return () => {
      clearTimeout(timer);
      window.removeEventListener('pointerdown', beginAnew, { capture: true });
    };
  }, [open, isSettled, begun]);

  useEffect(() => {
    if (!open || !unasked) return;
    window.addEventListener('focus', beginAnew);
    return () => window.removeEventListener('focus', beginAnew);
  }, [open, unasked, beginAnew]);

  if (!open && isSettled) setSettled(false);
  return { isSettled, settle, beginAnew };
}
