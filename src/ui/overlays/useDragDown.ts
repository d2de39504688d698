import { type PointerEvent, useRef } from 'react';

/** Pulled further than this, or faster, a sheet closes; else it goes back up. */
const FAR_PX = 80;
const FAST_PX_PER_MS = 0.5;

/** Handlers for the head of a sheet: the sheet follows the finger down, and closes when it is let go low enough. */
export function useDragDown(onClose: () => void) {
  const held = useRef<{ readonly sheet: HTMLElement; readonly y: number; readonly since: number } | null>(null);

  return {
    onPointerDown({ currentTarget, target, button, pointerId, clientY, timeStamp }: PointerEvent<HTMLElement>) {
      const sheet = currentTarget.closest<HTMLElement>('.sheet');
      if (!sheet || button !== 0 || (target instanceof Element && target.closest('button'))) return;
      currentTarget.setPointerCapture(pointerId);
      sheet.dataset.held = '';
      held.current = { sheet, y: clientY, since: timeStamp };
    },
    onPointerMove({ clientY }: PointerEvent) {
      held.current?.sheet.style.setProperty('--pulled', `${Math.max(0, clientY - held.current.y)}px`);
    },
    /** Comes after every end: let go, or taken over by the browser, which counts as no pull at all. */
    onLostPointerCapture({ clientY, timeStamp }: PointerEvent) {
      if (!held.current) return;
      const { sheet, y, since } = held.current;
      held.current = null;
      delete sheet.dataset.held;
      const pulled = clientY - y;
      if (pulled > FAR_PX || (pulled > 0 && pulled / (timeStamp - since) > FAST_PX_PER_MS)) onClose();
      else sheet.style.removeProperty('--pulled');
    },
  };
}
