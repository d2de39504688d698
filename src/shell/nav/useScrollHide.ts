import { useEffect, useState } from 'react';
import { usePhoneWidth } from '#ui/usePhoneWidth';

/** So close to the top the bar is always there. */
const TOP_PX = 56;
/** A finger is never quite still. */
const LEAST_STEP_PX = 6;

/** Whether the bar is to be hidden now that the page was scrolled to `y`, by so many px. */
function isHiddenAt(y: number, step: number, wasHidden: boolean): boolean {
  if (y <= TOP_PX) return false;
  return Math.abs(step) < LEAST_STEP_PX ? wasHidden : step > 0;
}

/** Makes room on a phone: true while somebody reads on downwards. Another `place` begins with the bar shown. */
export function useScrollHide(on: boolean, place: string): boolean {
  const isActive = usePhoneWidth() && on;
  const [isHidden, setIsHidden] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every place begins anew
  useEffect(() => {
    if (!isActive) return;
    let before = window.scrollY;
    let frame = 0;
    const look = () => {
      frame = 0;
      const step = window.scrollY - before;
      before = window.scrollY;
      setIsHidden((wasHidden) => isHiddenAt(before, step, wasHidden));
    };
    const onScroll = () => {
      frame ||= requestAnimationFrame(look);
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
