import { useEffect, useEffectEvent } from 'react';
import { openBackEntry } from './pageHistory';

/** Closes an open overlay on Back, by button or gesture. Of several overlays only the topmost one closes. */
export function useCloseOnBack(open: boolean, onClose: () => void): void {
  const close = useEffectEvent(onClose);
  useEffect(() => (open ? openBackEntry(() => close()) : undefined), [open]);
}
