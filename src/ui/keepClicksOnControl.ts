import { DOUBLE_CLICK_MS } from '#base/doubleClick';

/** Distance that still counts as the same place, since a finger never taps exactly the same point twice. */
const STILL_PX = 16;

const CONTROLS =
  'a, button, input, select, textarea, label, summary, tr, li, .pressable-tile, [role="option"], [role^="menuitem"]';

interface Press {
  readonly control: Element;
  /** Where the control was before it reacted to the press. */
  readonly box: DOMRect;
  readonly x: number;
  readonly y: number;
}

/** Whether a press is at the place of the last one, and not on a neighbour to which the pointer has moved. */
function isAtSamePlace({ control, box, x, y }: Press, { clientX, clientY }: MouseEvent): boolean {
  const isInBox = clientX >= box.left && clientX < box.right && clientY >= box.top && clientY < box.bottom;
  return Math.hypot(clientX - x, clientY - y) <= STILL_PX && (isInBox || !control.isConnected);
}

/**
 * Keeps the second press of a double click for the control that was pressed first. The page may have put something else
 * under the pointer by then, such as the button that closes the next position. A deleted row often disappears only with
 * the service's answer, so the time for a second press starts again then.
 */
export function keepClicksOnControl(): void {
  let last: Press | null = null;
  let heldUntil = 0;
  let isHeld = false;

  const removals = new MutationObserver(() => {
    if (last?.control.isConnected) return;
    removals.disconnect();
    heldUntil = performance.now() + DOUBLE_CLICK_MS;
  });

  function cancel(event: MouseEvent): void {
    event.preventDefault();
    event.stopImmediatePropagation();
  }

  function onMouseDown(event: MouseEvent): void {
    const { target, clientX: x, clientY: y, detail, timeStamp } = event;
    // `detail` is 0 for events that the page makes itself.
    if (detail === 0 || !(target instanceof Element)) return;
    // A busy page gets the event late, so its own time counts.
    isHeld = !!last && timeStamp < heldUntil && !last.control.contains(target) && isAtSamePlace(last, event);
    // Starts again with a held press, too: some users click until they see something happen.
    heldUntil = timeStamp + DOUBLE_CLICK_MS;
    if (isHeld) {
      cancel(event);
      return;
    }
    removals.disconnect();
    // Toasts are closed one after the other at the same place.
    const control = target.closest('.toast-container') ?? target.closest(CONTROLS);
    last = control && { control, box: control.getBoundingClientRect(), x, y };
    if (control) removals.observe(document, { childList: true, subtree: true });
  }

  /** Follows the decision at `mousedown`, because a click on a label makes another one, on its field. */
  function onClick(event: MouseEvent): void {
    // `detail` is 0 for a click by keyboard, which goes to the focused element and not to the one under the pointer.
    if (isHeld && event.detail > 0) cancel(event);
    // Where a chart uses the next press, there is no `mousedown` before its click.
    isHeld = false;
  }

  // Menus open at `mousedown`.
  window.addEventListener('mousedown', onMouseDown, { capture: true });
  window.addEventListener('click', onClick, { capture: true });

  // A page without the focus may have loaded behind a stranger's window, which closes at the first of two clicks. Phones
  // have no such windows, and may give a page its focus only with the first touch.
  if (document.hasFocus() || window.matchMedia('(pointer: coarse)').matches) return;
  const { classList } = document.documentElement;
  const ignorePresses = () => {
    classList.add('just-seen');
    setTimeout(() => classList.remove('just-seen'), DOUBLE_CLICK_MS);
  };
  window.addEventListener('focus', ignorePresses, { once: true });
}
