import { useSyncExternalStore } from 'react';
import type { Stop } from '#base/Stop';

let query: MediaQueryList | undefined;
/** Asked with every drawing, and dear to make. */
function phone(): MediaQueryList {
  query ??= window.matchMedia('(max-width: 768px)');
  return query;
}

function subscribe(onChange: () => void): Stop {
  phone().addEventListener('change', onChange);
  return () => phone().removeEventListener('change', onChange);
}

/** True while the window is as narrow as a phone; the component is drawn again when that changes. */
export function usePhoneWidth(): boolean {
  return useSyncExternalStore(subscribe, () => phone().matches);
}
