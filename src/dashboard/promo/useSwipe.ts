import { type MouseEvent, type PointerEvent, useRef, useState } from 'react';

/** Less is a trembling finger. */
const DECIDED_PX = 10;
const SWIPED_PX = 44;

interface Swipe {
  readonly x: number;
  readonly y: number;
  isSideways: boolean;
}

interface SwipeOptions {
  readonly isOn: boolean;
  /** Whether there is nothing more to that side: the row follows a third of the way then. */
  readonly isEnd: (step: 1 | -1) => boolean;
  readonly onSwipe: (step: 1 | -1) => void;
}

/** Lets a finger or the mouse push a row sideways. A movement up or down is left to the page. */
export function useSwipe({ isOn, isEnd, onSwipe }: SwipeOptions) {
  const swipe = useRef<Swipe | null>(null);
  const wasSwiped = useRef(false);
  const [offset, setOffset] = useState(0);
  const end = () => {
    swipe.current = null;
    setOffset(0);
  };
  const stepOf = (dx: number) => (dx < 0 ? 1 : -1);

  const handlers = {
    onPointerDown({ clientX, clientY }: PointerEvent) {
      if (isOn) swipe.current = { x: clientX, y: clientY, isSideways: false };
    },
    onPointerMove({ clientX, clientY, currentTarget, pointerId }: PointerEvent) {
      const start = swipe.current;
      if (!start) return;
      const [dx, dy] = [clientX - start.x, clientY - start.y];
      if (!start.isSideways) {
        if (Math.max(Math.abs(dx), Math.abs(dy)) < DECIDED_PX) return;
        if (Math.abs(dx) <= Math.abs(dy)) return end();
        start.isSideways = true;
        currentTarget.setPointerCapture(pointerId);
      }
      setOffset(isEnd(stepOf(dx)) ? dx / 3 : dx);
    },
    onPointerUp({ clientX, clientY }: PointerEvent) {
      const start = swipe.current;
      end();
      if (!start?.isSideways) return;
      const [dx, dy] = [clientX - start.x, clientY - start.y];
      if (Math.abs(dx) < SWIPED_PX || Math.abs(dx) <= Math.abs(dy)) return;
      wasSwiped.current = true;
      setTimeout(() => {
        wasSwiped.current = false;
      });
      onSwipe(stepOf(dx));
    },
    onPointerCancel: end,
    /** The click that ends a swipe opens nothing. */
    onClickCapture(event: MouseEvent) {
      if (wasSwiped.current) event.stopPropagation();
    },
  };
  return { offset, handlers };
}
