import { useSyncExternalStore } from 'react';
import type { Stop } from '#base/Stop';

const SMALL = '(max-width: 640px)';

function subscribe(onChange: () => void): Stop {
  const query = window.matchMedia(SMALL);
  query.addEventListener('change', onChange);
  return () => query.removeEventListener('change', onChange);
}

/** Whether a coin's figures would cover the map, and so stand below it. */
export const useSmallScreen = (): boolean => useSyncExternalStore(subscribe, () => window.matchMedia(SMALL).matches);
