import { type RefObject, useEffect, useState } from 'react';
import type { Stop } from '#base/Stop';

/** What is only scrolled past needs nothing. */
const REST_MS = 150;

const heard = new WeakMap<Element, (isInSight: boolean) => void>();
let observer: IntersectionObserver | undefined;

/** One observer for all rows of a long table. */
function watch(element: Element, hear: (isInSight: boolean) => void): Stop {
  observer ??= new IntersectionObserver(
    (entries) => {
      for (const { target, isIntersecting } of entries) heard.get(target)?.(isIntersecting);
    },
    { rootMargin: '120px' },
  );
  heard.set(element, hear);
  observer.observe(element);
  return () => {
    heard.delete(element);
    observer?.unobserve(element);
  };
}

/** Whether an element has come to rest in sight, or close to it. Once it has, that stays. */
export function useRestsInSight(element: RefObject<Element | null>): boolean {
  const [rests, setRests] = useState(false);
  useEffect(() => {
    if (rests || !element.current) return;
    let resting: ReturnType<typeof setTimeout> | undefined;
    const stop = watch(element.current, (isInSight) => {
      clearTimeout(resting);
      if (isInSight) resting = setTimeout(() => setRests(true), REST_MS);
    });
    return () => {
      clearTimeout(resting);
      stop();
    };
  }, [element, rests]);
  return rests;
}
