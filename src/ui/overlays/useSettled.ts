import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { DOUBLE_CLICK_MS } from '#base/doubleClick';

/**
 * Whether an overlay has been open long enough for a press to be meant for it. That takes half a second after it has
 * opened, and again after each press that came too early. Typing settles it at once. An `unasked` overlay may lie
 * unseen behind another window, so its half second also starts again when the page gets the focus, and with
 * `beginAnew`.
 */
export function useSettled(open: boolean, unasked: boolean) {
  const [isSettled, setSettled] = useState(false);
  const [begun, setBegun] = useState(0);
  const settle = () => setSettled(true);
  const beginAnew = useCallback(() => {
    setSettled(false);
    setBegun((times) => times + 1);
  }, []);

  // As a layout effect it stops listening in the same moment in which the overlay takes presses.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the time starts again with each beginning
  useLayoutEffect(() => {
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
