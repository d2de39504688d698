import { useEffect, useState } from 'react';
import { usePhoneWidth } from '#ui/usePhoneWidth';

/** This close to the top, the bar is always shown. */
const TOP_PX = 56;
/** Smaller steps are ignored, since a finger is never quite still. */
const LEAST_STEP_PX = 6;

/** Whether the bar is hidden after the page was scrolled by `step` px to `y`. */
function isHiddenAt(y: number, step: number, wasHidden: boolean): boolean {
  if (y <= TOP_PX) return false;
  return Math.abs(step) < LEAST_STEP_PX ? wasHidden : step > 0;
}

/** Whether to hide the bar on a phone: while the user scrolls down. For another `place` it is shown again. */
export function useScrollHide(on: boolean, place: string): boolean {
  const isActive = usePhoneWidth() && on;
  const [isHidden, setIsHidden] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the bar is shown again for another place
  useEffect(() => {
    if (!isActive) return;
    let before = window.scrollY;
    let frame = 0;
    const update = () => {
      frame = 0;
      const step = window.scrollY - before;
      before = window.scrollY;
      setIsHidden((wasHidden) => isHiddenAt(before, step, wasHidden));
    };
    const onScroll = () => {
      frame ||= requestAnimationFrame(update);
    };
    window.addEventListener('scroll', onScroll, { passive: true });
    return () => {
      window.removeEventListener('scroll', onScroll);
      cancelAnimationFrame(frame);
      setIsHidden(false);
    };
  }, [isActive, place]);
  return isActive && isHidden;
}
