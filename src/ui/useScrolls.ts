import { type RefObject, useEffect, useState } from 'react';

/**
 * Whether an element's content overflows. `onResize` is called whenever that may have changed, and must stay the same
 * function.
 */
export function useScrolls(box: RefObject<HTMLElement | null>, onResize?: (element: HTMLElement) => void): boolean {
  const [scrolls, setScrolls] = useState(false);
  useEffect(() => {
    const element = box.current;
    if (!element) return;
    const observer = new ResizeObserver(() => {
      const { scrollWidth, clientWidth, scrollHeight, clientHeight } = element;
      setScrolls(scrollWidth > clientWidth || scrollHeight > clientHeight);
      onResize?.(element);
    });
    for (const part of [element, ...element.children]) observer.observe(part);
    return () => observer.disconnect();
  }, [box, onResize]);
  return scrolls;
}
