import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import type { Stop } from '#base/Stop';
import { overlayRoot } from '#ui/overlays/overlayRoot';
import type { Drag, DragEnd, PointerAt, PressLayer, PressRank } from './PressLayer';

const RANKS: readonly PressRank[] = ['tool', 'line', 'drawing', 'zone', 'ground'];

/** A press that moves no further than this is a tap, in pixels. */
const TAP_PIXELS = { mouse: 5, pen: 8, touch: 12 } as const;

/** Milliseconds for which a chart may glide after a finger has left it. */
const GLIDE_MS = 2000;

/** The price area within the chart's element. */
export interface PressArea {
  readonly left: number;
  readonly width: number;
  readonly height: number;
}

interface Press {
  readonly id: number;
  readonly at: PointerAt;
  /** Null when no layer took the press. */
  readonly drag: Drag | null;
  hasMoved: boolean;
  /** The finger from `touchstart`, with which `lightweight-charts` can take over. */
  finger?: Touch;
}

const kindOf = ({ pointerType }: PointerEvent) =>
  pointerType === 'touch' || pointerType === 'pen' ? pointerType : 'mouse';

const isNear = (a: PointerAt, b: PointerAt) => Math.hypot(a.x - b.x, a.y - b.y) <= TAP_PIXELS[a.pointer];

const isTyping = (target: EventTarget | null) =>
  target instanceof HTMLElement && (target.isContentEditable || target.matches('input, textarea, select'));

/** The chart that gets the keys: it or its controls were pressed last. */
let pressedLast: HTMLElement | null = null;

/** The chart with the controls around it. */
const cardOf = (element: HTMLElement) => element.closest('.chart-card') ?? element;

/** Whether `target` is in a menu or dialog, which the chart may have opened. */
const isFloating = (target: Node) => overlayRoot().contains(target);

/** Blurs a text field: when a layer takes the press the browser doesn't, and keys would still go there. */
function leaveField(): void {
  const { activeElement } = document;
  if (activeElement instanceof HTMLElement) activeElement.blur();
}

/** Offers each press to the layers before `lightweight-charts` gets it. */
export function createPresses(element: HTMLElement, area: () => PressArea | null) {
  const layers = new Map<PressRank, PressLayer[]>(RANKS.map((rank) => [rank, []]));
  const ranked = () => [...layers.values()].flat();
  const listening = new AbortController();
  let press: Press | null = null;
  let lastPress: { readonly at: PointerAt; readonly time: number } | null = null;
  let ownCursor = '';
  let frame = 0;
  let isDown = false;
  let lifted = Number.NEGATIVE_INFINITY;

  function read(event: PointerEvent, clicks: number): PointerAt {
    const box = element.getBoundingClientRect();
    return {
      x: event.clientX - box.left - (area()?.left ?? 0),
      y: event.clientY - box.top,
      pointer: kindOf(event),
      shiftKey: event.shiftKey,
      clicks,
    };
  }
  function isInside({ x, y }: PointerAt): boolean {
    const inside = area();
    return inside !== null && x >= 0 && x < inside.width && y >= 0 && y < inside.height;
  }
  const showCursor = (cursor: string | null) => {
    element.style.cursor = cursor ?? ownCursor;
  };

  function end(event: PointerEvent | null, how: DragEnd): void {
    if (!press) return;
    const { drag, at, id, hasMoved } = press;
    press = null;
    const last = event ? read(event, at.clicks) : at;
    if (drag) {
      if (element.hasPointerCapture(id)) element.releasePointerCapture(id);
      drag.end?.(last, how);
    } else if (how === 'lifted' && !hasMoved) ranked().some((layer) => layer.tap?.(last));
  }

  /** `lightweight-charts` follows a finger only after a `touchstart`. */
  function giveToKit(finger: Touch, how: DragEnd): void {
    end(null, how);
    const alone = { touches: [finger], targetTouches: [finger], changedTouches: [finger] };
    finger.target.dispatchEvent(new TouchEvent('touchstart', { ...alone, bubbles: true, cancelable: true }));
  }

  function move(event: PointerEvent, moving: Press): void {
    const { at: from, drag, finger } = moving;
    const at = read(event, from.clicks);
    const setsOff = !moving.hasMoved && !isNear(at, from);
    const isSideways = Math.abs(at.x - from.x) > Math.abs(at.y - from.y);
    moving.hasMoved ||= setsOff;
    if ((drag?.isUpright || drag?.isFirm) && !moving.hasMoved) return;
    if (drag?.isUpright && setsOff && isSideways && finger) giveToKit(finger, 'lost');
    else drag?.move?.(at);
  }

  function hover(event: PointerEvent): void {
    frame = 0;
    const at = read(event, 0);
    if (press || !isInside(at)) return;
    // Calls all of them, because `hover` is also how a layer follows the pointer.
    const cursors = ranked().map((layer) => layer.hover?.(at) ?? null);
    showCursor(cursors.find((cursor) => cursor !== null) ?? null);
  }

  const listen = { capture: true, signal: listening.signal } as const;

  element.addEventListener(
    'pointerdown',
    (event) => {
      isDown = true;
      if (!event.isPrimary || event.button !== 0) return;
      end(null, 'lost');
      const first = read(event, 1);
      if (!isInside(first)) return;
      const isSecond =
        lastPress && event.timeStamp - lastPress.time < DOUBLE_CLICK_MS && isNear(first, lastPress.at) ? 1 : 0;
      const at = { ...first, clicks: 1 + isSecond };
      lastPress = isSecond ? null : { at, time: event.timeStamp };
      let drag: Drag | null = null;
      for (const layer of ranked()) {
        drag = layer.press?.(at) ?? null;
        if (drag) break;
      }
      press = { id: event.pointerId, at, drag, hasMoved: false };
      if (!drag) return;
      leaveField();
      if (drag.cursor) showCursor(drag.cursor);
      element.setPointerCapture(event.pointerId);
      // `lightweight-charts` listens to mouse and touch events, which follow. This stops the mouse events; the listener
      // for `touchstart` below stops the others.
      event.preventDefault();
      event.stopPropagation();
    },
    listen,
  );

  element.addEventListener(
    'touchstart',
    (event) => {
      if (!event.isTrusted) return;
      // The `pointerdown` of a press that only closes a menu doesn't come here.
      if (!isDown && event.touches.length === 1) event.stopPropagation();
      if (!press?.drag) return;
      const [first] = event.touches;
      if (event.touches.length === 1) {
        press.finger = first;
        event.preventDefault();
        event.stopPropagation();
        return;
      }
      // A second finger means zooming.
      if (first) giveToKit(first, 'undone');
    },
    { ...listen, passive: false },
  );

  element.addEventListener(
    'pointermove',
    (event) => {
      if (press?.id === event.pointerId) {
        move(event, press);
      } else if (!press && event.buttons === 0 && event.pointerType !== 'touch') {
        cancelAnimationFrame(frame);
        frame = requestAnimationFrame(() => hover(event));
      }
    },
    listen,
  );
  element.addEventListener('pointerup', (event) => press?.id === event.pointerId && end(event, 'lifted'), listen);
  element.addEventListener('pointercancel', (event) => press?.id === event.pointerId && end(event, 'lost'), listen);
  element.addEventListener(
    'lostpointercapture',
    (event) => press?.id === event.pointerId && end(event, 'lost'),
    listen,
  );
  // `lightweight-charts` goes on following a pointer that leaves the chart, so the window tells when it is lifted.
  for (const type of ['pointerup', 'pointercancel'] as const) {
    window.addEventListener(
      type,
      ({ isPrimary, pointerType }) => {
        if (!isDown || !isPrimary) return;
        isDown = false;
        if (pointerType === 'touch') lifted = performance.now();
      },
      listen,
    );
  }
  element.addEventListener(
    'contextmenu',
    (event) => {
      if (ranked().some((layer) => layer.menu?.())) event.preventDefault();
    },
    listen,
  );
  element.addEventListener('pointerleave', () => showCursor(null), { signal: listening.signal });

  document.addEventListener(
    'pointerdown',
    ({ target }) => {
      if (!(target instanceof Node) || isFloating(target)) return;
      if (cardOf(element).contains(target)) pressedLast = element;
      else if (pressedLast === element) pressedLast = null;
    },
    listen,
  );
  document.addEventListener(
    'keydown',
    (event) => {
      if (press?.drag && event.key === 'Escape') {
        end(null, 'undone');
        event.preventDefault();
        return;
      }
      const { target } = event;
      if (pressedLast !== element || event.defaultPrevented || isTyping(target)) return;
      // The focus is elsewhere, for example in a dialog over the chart.
      if (target !== document.body && target instanceof Node && !cardOf(element).contains(target)) return;
      if (ranked().some((layer) => layer.key?.(event))) event.preventDefault();
    },
    { signal: listening.signal },
  );

  return {
    /** Whether a finger or button is down on the chart, or the chart may still glide. */
    isMoving: () => isDown || performance.now() - lifted < GLIDE_MS,
    add(rank: PressRank, layer: PressLayer): Stop {
      const same = layers.get(rank);
      same?.push(layer);
      return () => {
        const place = same?.indexOf(layer) ?? -1;
        if (place >= 0) same?.splice(place, 1);
      };
    },
    setCursor(cursor: string): void {
      ownCursor = cursor;
      showCursor(null);
    },
    close(): void {
      // The user has not dropped a line that is still being dragged, so its drag doesn't end.
      press = null;
      cancelAnimationFrame(frame);
      listening.abort();
      if (pressedLast === element) pressedLast = null;
    },
  };
}
