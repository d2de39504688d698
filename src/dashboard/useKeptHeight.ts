import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { whenAtRest } from '#core/query/whenAtRest';

/**
 * Keeps free what a part of the dashboard took at the last visit, until the answers are there: otherwise everything
 * below it would jump when they come.
 */
export function useKeptHeight(part: string) {
  const [isAtRest, setAtRest] = useState(false);
  // A phone that was turned lays everything out anew.
  const key = `cv.height.${part}.${window.innerWidth < window.innerHeight ? 'tall' : 'wide'}`;
  const [minHeight] = useState(() => Number(safeGetItem(key)));
  const settle = useEffectEvent(() => {
    // Nothing is measured of a part that isn't shown any more.
    safeRemoveItem(key);
    setAtRest(true);
  });
  useEffect(() => whenAtRest(() => settle()), []);
  const ref = useCallback(
    (box: HTMLElement | null) => {
      if (!box || !isAtRest) return undefined;
      const observer = new ResizeObserver(() => safeSetItem(key, String(box.offsetHeight)));
      observer.observe(box);
      return () => observer.disconnect();
    },
    [isAtRest, key],
  );
  return { ref, style: isAtRest || !minHeight ? undefined : { minHeight } };
}
