import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { whenAtRest } from '#core/query/whenAtRest';

/**
 * Reserves the height that a part of the dashboard had on the last visit until its data has loaded. Otherwise
 * everything below would jump.
 */
export function useKeptHeight(part: string) {
  const [isAtRest, setAtRest] = useState(false);
  // Heights differ after a phone is turned.
  const key = `cv.height.${part}.${window.innerWidth < window.innerHeight ? 'tall' : 'wide'}`;
  const [minHeight] = useState(() => Number(safeGetItem(key)));
  const settle = useEffectEvent(() => {
    // A part that is not shown any more is never measured again, so its old height must go.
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
