import { type PointerEvent, useRef } from 'react';

/** Pulled further than this, or faster, a sheet closes; else it goes back up. */
const FAR_PX = 80;
const FAST_PX_PER_MS = 0.5;

const popupOf = (event: PointerEvent<HTMLElement>) => event.currentTarget.closest<HTMLElement>('.sheet');

/** Handlers for the head of a sheet: it follows the finger down, and is closed when it is let go low enough. */
export function useDragDown(onClose: () => void) {
  const start = useRef<{ readonly y: number; readonly at: number } | null>(null);

  const letGo = (event: PointerEvent<HTMLElement>) => {
    const popup = popupOf(event);
    if (!start.current || !popup) return;
    const pulled = event.clientY - start.current.y;
    const speed = pulled / (event.timeStamp - start.current.at);
    start.current = null;
    popup.style.removeProperty('transition');
    if (event.type === 'pointerup' && pulled > 0 && (pulled > FAR_PX || speed > FAST_PX_PER_MS)) onClose();
    else popup.style.removeProperty('translate');
  };

  return {
    onPointerDown(event: PointerEvent<HTMLElement>) {
      if (event.button !== 0 || (event.target instanceof Element && event.target.closest('button'))) return;
      event.currentTarget.setPointerCapture(event.pointerId);
      start.current = { y: event.clientY, at: event.timeStamp };
    },
    onPointerMove(event: PointerEvent<HTMLElement>) {
      const popup = popupOf(event);
      if (!start.current || !popup) return;
      popup.style.transition = 'none';
      popup.style.translate = `0 ${Math.max(0, event.clientY - start.current.y)}px`;
    },
    onPointerUp: letGo,
    onPointerCancel: letGo,
  };
}
