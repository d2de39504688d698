import { type RefObject, useEffect, useState } from 'react';
import type { Stop } from '#base/Stop';

/** Milliseconds without a row coming into view or leaving it. Rows that are only scrolled past load nothing. */
const REST_MS = 150;

const FRAME_MS = 16;

const waiting = new Map<Element, () => void>();
const inSight = new Set<Element>();
let resting: ReturnType<typeof setTimeout> | undefined;
let observer: IntersectionObserver | undefined;

/** Notifies one row per frame, because dozens at once would block the page. */
function notifyNext(): void {
  const [element] = inSight;
  if (!element) return;
  inSight.delete(element);
  waiting.get(element)?.();
  resting = setTimeout(notifyNext, FRAME_MS);
}

/** Watches an element. All rows share one observer. */
function watch(element: Element, notify: () => void): Stop {
  observer ??= new IntersectionObserver(
    (entries) => {
      for (const { target, isIntersecting } of entries) {
        if (isIntersecting) inSight.add(target);
        else inSight.delete(target);
      }
      clearTimeout(resting);
      resting = setTimeout(notifyNext, REST_MS);
    },
    { rootMargin: '120px' },
  );
  waiting.set(element, notify);
  observer.observe(element);
  return () => {
    waiting.delete(element);
    inSight.delete(element);
    observer?.unobserve(element);
  };
}

/**
 * Whether an element has come to rest in view, or close to it. Stays true from then on. `hasBefore` tells whether it
 * starts as true.
 */
export function useRestsInSight(element: RefObject<Element | null>, hasBefore: () => boolean): boolean {
  const [rests, setRests] = useState(hasBefore);
  useEffect(() => {
    if (rests || !element.current) return;
    return watch(element.current, () => setRests(true));
  }, [element, rests]);
  return rests;
}
