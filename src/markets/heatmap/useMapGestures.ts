import { type MouseEvent, type PointerEvent, useCallback, useRef, useState } from 'react';
import { type MapView, moveMap, WHOLE_MAP, zoomMap } from './mapView';

/** Movement in px that still counts as a click. */
const STILL_PX = 5;

interface Point {
  readonly x: number;
  readonly y: number;
}

interface Hand {
  /** Pointers that are down. */
  readonly points: Map<number, Point>;
  /** Pointer position and view when a drag began. */
  hold: { readonly at: Point; readonly view: MapView } | null;
  pinch: { readonly distance: number; readonly zoom: number } | null;
  /** Whether the map has moved since the press. */
  hasMoved: boolean;
}

const distance = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y);

/** Zooms a map by wheel or pinch, and moves it by dragging. Its box takes `gestures`. */
export function useMapGestures() {
  const [view, setView] = useState(WHOLE_MAP);
  const hand = useRef<Hand>({ points: new Map(), hold: null, pinch: null, hasMoved: false }).current;

  const box = useCallback((element: HTMLElement | null) => {
    if (!element) return;
    const onWheel = (event: WheelEvent) => {
      event.preventDefault();
      event.stopPropagation();
      if (event.deltaY === 0) return;
      const { left, top, width, height } = element.getBoundingClientRect();
      const anchor = { x: ((event.clientX - left) / width) * 100, y: ((event.clientY - top) / height) * 100 };
      setView((last) => zoomMap(last, event.deltaY < 0 ? 1.25 : 0.8, anchor));
    };
    // React's wheel listeners are passive and can't stop the page from scrolling.
    element.addEventListener('wheel', onWheel, { passive: false });
    return () => element.removeEventListener('wheel', onWheel);
  }, []);

  function press({ pointerId, clientX: x, clientY: y }: PointerEvent): void {
    if (hand.points.size === 0) hand.hasMoved = false;
    hand.points.set(pointerId, { x, y });
    const [first, second] = hand.points.values();
    if (first && second) {
      hand.hold = null;
      hand.pinch = { distance: distance(first, second), zoom: view.zoom };
    } else if (view.zoom > 1) hand.hold = { at: { x, y }, view };
  }

  function move({ pointerId, clientX: x, clientY: y, currentTarget }: PointerEvent): void {
    if (!hand.points.has(pointerId)) return;
    hand.points.set(pointerId, { x, y });
    const { hold, pinch } = hand;
    const [first, second] = hand.points.values();
    if (pinch && first && second) {
      if (pinch.distance === 0) return;
      hand.hasMoved = true;
      const wanted = (pinch.zoom * distance(first, second)) / pinch.distance;
      setView((last) => zoomMap(last, wanted / last.zoom));
    } else if (hold && (hand.hasMoved || distance(hold.at, { x, y }) > STILL_PX)) {
      // Not before the map moves: with the pointer captured, a plain click would not reach the coin.
      if (!hand.hasMoved) currentTarget.setPointerCapture(pointerId);
      hand.hasMoved = true;
      const { width, height } = currentTarget.getBoundingClientRect();
      setView(
        moveMap(hold.view, {
          x: hold.view.x + ((x - hold.at.x) / width) * 100,
          y: hold.view.y + ((y - hold.at.y) / height) * 100,
        }),
      );
    }
  }

  function release({ pointerId }: PointerEvent): void {
    hand.points.delete(pointerId);
    if (hand.points.size < 2) hand.pinch = null;
    if (hand.points.size === 0) hand.hold = null;
  }

  /** Stops the click at the end of a drag, so that it opens no coin. */
  function stopClick(event: MouseEvent): void {
    if (hand.hasMoved && event.detail > 0) event.stopPropagation();
  }

  return {
    view,
    setView,
    gestures: {
      ref: box,
      onPointerDown: press,
      onPointerMove: move,
      onPointerUp: release,
      onPointerCancel: release,
      onPointerLeave: release,
      onClickCapture: stopClick,
    },
  };
}
