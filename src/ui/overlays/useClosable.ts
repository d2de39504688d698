import { useEffect, useEffectEvent } from 'react';
import { useOverlay } from './useOverlay';

/** For what lies on the page without being one of the overlay parts: Back and Escape close it, as they close those. */
export function useClosable(open: boolean, onClose: () => void): void {
  const change = useOverlay(open, onClose);
  const press = useEffectEvent((event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.defaultPrevented) change(false, { reason: 'escape-key', event, cancel() {} });
  });
  useEffect(() => {
    if (!open) return;
    const listen = (event: KeyboardEvent) => press(event);
    document.addEventListener('keydown', listen);
    return () => document.removeEventListener('keydown', listen);
  }, [open]);
}
