import { type RefObject, useEffect, useState } from 'react';
import type { Stop } from '#base/Stop';

/** So long nothing has come into sight or left it. What is only scrolled past needs nothing. */
const REST_MS = 150;

const FRAME_MS = 16;

const waiting = new Map<Element, () => void>();
const inSight = new Set<Element>();
let resting: ReturnType<typeof setTimeout> | undefined;
let observer: IntersectionObserver | undefined;

/** One with each frame, since dozens at once would hold up the page. */
function tellNext(): void {
  const [element] = inSight;
  if (!element) return;
  inSight.delete(element);
  waiting.get(element)?.();
  resting = setTimeout(tellNext, FRAME_MS);
}

/** One observer for all rows of a long table. */
function watch(element: Element, tell: () => void): Stop {
  observer ??= new IntersectionObserver(
    (entries) => {
      for (const { target, isIntersecting } of entries) {
        if (isIntersecting) inSight.add(target);
        else inSight.delete(target);
      }
      clearTimeout(resting);
      resting = setTimeout(tellNext, REST_MS);
    },
    { rootMargin: '120px' },
  );
  waiting.set(element, tell);
  observer.observe(element);
  return () => {
    waiting.delete(element);
    inSight.delete(element);
    observer?.unobserve(element);
  };
}

/** Whether an element has come to rest in sight, or close to it. Once it has, that stays; some have from the beginning. */
export function useRestsInSight(element: RefObject<Element | null>, hasBefore: () => boolean): boolean {
  const [rests, setRests] = useState(hasBefore);
  useEffect(() => {
    if (rests || !element.current) return;
    return watch(element.current, () => setRests(true));
  }, [element, rests]);
  return rests;
}
