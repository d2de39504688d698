import { type RefObject, useEffect, useState } from 'react';

/** An element this close to the window already counts as in view. */
const MARGIN = '200px';

const listeners = new WeakMap<Element, (isInSight: boolean) => void>();
/** One observer for each margin, since hundreds of rows may be watched. */
const watches = new Map<string, IntersectionObserver>();

function notifyAll(entries: readonly IntersectionObserverEntry[]): void {
  for (const { target, isIntersecting } of entries) listeners.get(target)?.(isIntersecting);
}

function watchWith(margin: string): IntersectionObserver {
  const watch = watches.get(margin) ?? new IntersectionObserver(notifyAll, { rootMargin: margin });
  watches.set(margin, watch);
  return watch;
}

/** Whether an element is in view, or nearly. Undefined until that is known. */
export function useInSight(box: RefObject<Element | null>, margin = MARGIN): boolean | undefined {
  const [isInSight, setInSight] = useState<boolean>();
  useEffect(() => {
    const element = box.current;
    if (!element) return undefined;
    const observer = watchWith(margin);
    listeners.set(element, setInSight);
    observer.observe(element);
    return () => {
      observer.unobserve(element);
      listeners.delete(element);
    };
  }, [box, margin]);
  return isInSight;
}
