import { useSyncExternalStore } from 'react';
import type { Stop } from '#base/Stop';

const phone = () => window.matchMedia('(max-width: 768px)');

function subscribe(onChange: () => void): Stop {
  const query = phone();
  query.addEventListener('change', onChange);
  return () => query.removeEventListener('change', onChange);
}

/** True while the window is as narrow as a phone; the component is drawn again when that changes. */
export function usePhoneWidth(): boolean {
  return useSyncExternalStore(subscribe, () => phone().matches);
}
