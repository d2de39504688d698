import { type PointerEvent, useRef } from 'react';

/**
 * A sheet that is pulled further than this closes, otherwise it goes back up. Speed doesn't count, since a quick flick
 * may have been meant for the list.
 */
const FAR_PX = 120;

/** Handlers for the head of a sheet. The sheet follows the finger down, and closes if it is released low enough. */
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
    /** Follows every end of a drag: a release, or the browser taking over, which counts as no pull at all. */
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
