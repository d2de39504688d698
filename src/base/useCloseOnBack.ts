import { useEffect, useEffectEvent } from 'react';
import { openBackEntry } from './pageHistory';

/** Lets the Back button or gesture close an overlay while it is open; of several only the topmost. */
export function useCloseOnBack(open: boolean, onClose: () => void): void {
  const close = useEffectEvent(onClose);
  useEffect(() => (open ? openBackEntry(() => close()) : undefined), [open]);
}
