import { useLayoutEffect, useRef } from 'react';
import { overlayRoot } from './overlayRoot';

const CAN_HOLD_FOCUS = 'button, a[href], input, select, textarea, [tabindex="0"]';

function wayUp(from: Element | null): readonly Element[] {
  const way: Element[] = [];
  const ends: readonly Element[] = [document.body, overlayRoot()];
  for (let element = from; element && !ends.includes(element); element = element.parentElement) way.push(element);
  return way;
}

/**
 * Where the focus goes when an overlay closes: to what had it before. When that has gone meanwhile, like the row of a
 * position that was closed, it stays near that place, so that nobody who works by keyboard begins at the top again.
 */
export function useFocusBack(open: boolean): () => HTMLElement | true {
  const way = useRef<readonly Element[]>([]);
  useLayoutEffect(() => {
    if (open) way.current = wayUp(document.activeElement);
  }, [open]);
  return () => {
    const [opener, ...around] = way.current;
    if (!opener || opener.isConnected) return true;
    for (const element of around) {
      const next = element.isConnected && element.querySelector<HTMLElement>(CAN_HOLD_FOCUS);
      if (next) return next;
    }
    return true;
  };
}
