import { type CSSProperties, type PointerEvent, useEffect, useRef } from 'react';
import { useStore } from 'zustand';
import { practiceStore } from '#core/stores/practiceStore';
import { clampFloatingPanel } from './clampFloatingPanel';

const boxOf = (handle: HTMLElement | null) => handle?.parentElement?.getBoundingClientRect();
/** Above the replay's controls: a narrow chart has two rows of them, each as high as a panel's head. */
const FIRST_PLACE: CSSProperties = { right: 16, bottom: 'calc(16px + 2 * var(--h-head))' };
const roomOfWindow = () => ({ width: window.innerWidth, height: window.innerHeight });

/** Lets the user drag a bar by its handle. Its place is remembered, and always inside the window. */
export function useFloating(isFloating: boolean) {
  const position = useStore(practiceStore, ({ posBar }) => posBar);
  const handle = useRef<HTMLSpanElement>(null);
  /** The point of the bar that the pointer holds. */
  const hold = useRef<{ readonly x: number; readonly y: number }>(null);

  useEffect(() => {
    if (!isFloating) return;
    const comeBack = () => {
      const { posBar, setPosBar } = practiceStore.getState();
      const size = boxOf(handle.current);
      if (posBar && size) setPosBar(clampFloatingPanel(posBar, size, roomOfWindow()));
    };
    comeBack();
    window.addEventListener('resize', comeBack);
    return () => window.removeEventListener('resize', comeBack);
  }, [isFloating]);

  const letGo = () => {
    hold.current = null;
  };
  return {
    style: isFloating ? (position ? { left: position.x, top: position.y } : FIRST_PLACE) : undefined,
    handle: {
      ref: handle,
      onPointerDown(event: PointerEvent<HTMLElement>) {
        const at = boxOf(handle.current);
        if (!at) return;
        hold.current = { x: event.clientX - at.left, y: event.clientY - at.top };
        event.currentTarget.setPointerCapture(event.pointerId);
      },
      onPointerMove({ clientX, clientY }: PointerEvent) {
        const size = boxOf(handle.current);
        if (!hold.current || !size) return;
        const next = { x: clientX - hold.current.x, y: clientY - hold.current.y };
        practiceStore.getState().setPosBar(clampFloatingPanel(next, size, roomOfWindow()));
      },
      onPointerUp: letGo,
      onPointerCancel: letGo,
    },
  };
}
