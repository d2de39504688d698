import { type PointerEvent, useEffect, useRef, useState } from 'react';

/** Time to read what was touched, and to touch it again. */
const AFTER_TOUCH_MS = 4_000;

/** Whether a mouse is over an element, or a finger was a moment ago. Spread `handlers` on the element. */
export function usePointerOver() {
  const [isOver, setOver] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return {
    isOver,
    handlers: {
      onPointerEnter() {
        clearTimeout(timer.current);
        setOver(true);
      },
      onPointerLeave({ pointerType }: PointerEvent) {
        clearTimeout(timer.current);
        timer.current = setTimeout(() => setOver(false), pointerType === 'mouse' ? 0 : AFTER_TOUCH_MS);
      },
    },
  };
}
