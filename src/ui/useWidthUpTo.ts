import { useCallback, useSyncExternalStore } from 'react';

/** True while the window is no wider than that; the component is drawn again when that changes. */
export function useWidthUpTo(px: number): boolean {
  const query = `(max-width: ${px}px)`;
  const subscribe = useCallback(
    (onChange: () => void) => {
      const media = window.matchMedia(query);
      media.addEventListener('change', onChange);
      return () => media.removeEventListener('change', onChange);
    },
    [query],
  );
  return useSyncExternalStore(subscribe, () => window.matchMedia(query).matches);
}
