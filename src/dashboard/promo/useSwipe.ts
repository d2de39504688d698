import { type MouseEvent, type PointerEvent, useRef, useState } from 'react';

/** Movement in px that decides whether the row moves or the page scrolls. Less is a trembling finger. */
const DECIDED_PX = 10;
const SWIPED_PX = 44;

interface Swipe {
  readonly x: number;
  readonly y: number;
  isSideways: boolean;
}

interface SwipeOptions {
  readonly isOn: boolean;
  /** Whether there is no card on that side. The row then follows the pointer by only a third. */
  readonly isEnd: (step: 1 | -1) => boolean;
  readonly onSwipe: (step: 1 | -1) => void;
}

/** Moves a row sideways by finger or mouse. Vertical movements are left to the page. */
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
    /** Stops the click at the end of a swipe, so that it opens nothing. */
    onClickCapture(event: MouseEvent) {
      if (wasSwiped.current) event.stopPropagation();
    },
  };
  return { offset, handlers };
}
