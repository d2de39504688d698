import { type RefObject, useEffect, useState } from 'react';

/** So far outside of the window it counts already. */
const MARGIN = '200px';

const listeners = new WeakMap<Element, (isInSight: boolean) => void>();
/** One for all: hundreds of rows may be watched. */
let watch: IntersectionObserver | undefined;

function tellAll(entries: readonly IntersectionObserverEntry[]): void {
  for (const { target, isIntersecting } of entries) listeners.get(target)?.(isIntersecting);
}

/** Whether somebody sees a box, or nearly; undefined until that is known. */
export function useInSight(box: RefObject<Element | null>): boolean | undefined {
  const [isInSight, setInSight] = useState<boolean>();
  useEffect(() => {
    const element = box.current;
    if (!element) return undefined;
    watch ??= new IntersectionObserver(tellAll, { rootMargin: MARGIN });
    const observer = watch;
    listeners.set(element, setInSight);
    observer.observe(element);
    return () => {
      observer.unobserve(element);
      listeners.delete(element);
    };
  }, [box]);
  return isInSight;
}
