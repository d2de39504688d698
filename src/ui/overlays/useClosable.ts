import { useEffect, useEffectEvent } from 'react';
import { useOverlay } from './useOverlay';

/** Lets Back and Escape close an element that is no Base UI overlay, as they close overlays. */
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
