import { type PointerEvent, useRef } from 'react';

/** Pulled further than this a sheet closes; else it goes back up. A quick flick may have been meant for the list. */
const FAR_PX = 120;

/** Handlers for the head of a sheet: the sheet follows the finger down, and closes when it is let go low enough. */
export function useDragDown(onClose: () => void) {
  const held = useRef<{ readonly sheet: HTMLElement; readonly y: number } | null>(null);

  return {
    onPointerDown({ currentTarget, target, button, pointerId, clientY }: PointerEvent<HTMLElement>) {
      const sheet = currentTarget.closest<HTMLElement>('.sheet');
      if (!sheet || button !== 0 || (target instanceof Element && target.closest('button'))) return;
      currentTarget.setPointerCapture(pointerId);
      sheet.dataset.held = '';
      held.current = { sheet, y: clientY };
    },
    onPointerMove({ clientY }: PointerEvent) {
      held.current?.sheet.style.setProperty('--pulled', `${Math.max(0, clientY - held.current.y)}px`);
    },
    /** Comes after every end: let go, or taken over by the browser, which counts as no pull at all. */
    onLostPointerCapture({ clientY }: PointerEvent) {
      if (!held.current) return;
      const { sheet, y } = held.current;
      held.current = null;
      delete sheet.dataset.held;
      if (clientY - y > FAR_PX) onClose();
      else sheet.style.removeProperty('--pulled');
    },
  };
}
