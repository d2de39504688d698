import { useCallback, useSyncExternalStore } from 'react';

const watched = new Map<number, MediaQueryList>();

/** Kept, because every render needs it and `matchMedia` costs more than many a component. */
function mediaUpTo(px: number): MediaQueryList {
  const media = watched.get(px) ?? window.matchMedia(`(max-width: ${px}px)`);
  watched.set(px, media);
  return media;
}

/** Whether the window is at most `px` wide. The component renders again when that changes. */
export function useWidthUpTo(px: number): boolean {
  const subscribe = useCallback(
    (onChange: () => void) => {
      const media = mediaUpTo(px);
      media.addEventListener('change', onChange);
      return () => media.removeEventListener('change', onChange);
    },
    [px],
  );
  return useSyncExternalStore(subscribe, () => mediaUpTo(px).matches);
}
