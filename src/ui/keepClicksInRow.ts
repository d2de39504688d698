import { DOUBLE_CLICK_MS } from '#base/doubleClick';

/** Distance that still counts as the same place, since a finger never taps exactly the same point twice. */
const STILL_PX = 16;

/** `data-keeps-clicks` marks other parts that go with a press, or replace the pressed control by another one. */
const ROW =
  'tr, li, [role="row"], [role="listitem"], [role="option"], [role="menuitem"], [role="dialog"], [data-keeps-clicks]';

interface RowClick {
  readonly row: Element;
  readonly x: number;
  readonly y: number;
}

/**
 * Keeps the second click of a double click in the row that was clicked first. When that row has been closed, deleted or
 * sorted away, another row lies under the pointer, and the click would close that position too. A deleted row often
 * disappears only with the service's answer, so the time for a second click starts again then. Applies to every list on
 * the page, and to dialogs: the button that closes one may cover another row's button.
 */
export function keepClicksInRow(): void {
  let last: RowClick | null = null;
  let heldUntil = 0;

  const holdOn = () => {
    heldUntil = performance.now() + DOUBLE_CLICK_MS;
  };
  const removals = new MutationObserver(() => {
    if (last?.row.isConnected) return;
    removals.disconnect();
    holdOn();
  });

  const isSecond = ({ clientX, clientY }: MouseEvent, { x, y }: RowClick) =>
    performance.now() < heldUntil && Math.hypot(clientX - x, clientY - y) <= STILL_PX;

  function onClick(event: MouseEvent): void {
    const { target, clientX, clientY, detail } = event;
    // `detail` is 0 for a click by keyboard, which goes to the focused element and not to the one under the pointer.
    if (detail === 0 || !(target instanceof Element)) return;
    const isHeld = last && isSecond(event, last) && !last.row.contains(target);
    holdOn();
    if (isHeld) {
      event.preventDefault();
      event.stopImmediatePropagation();
      return;
    }
    removals.disconnect();
    const row = target.closest(ROW);
    last = row && { row, x: clientX, y: clientY };
    if (row) removals.observe(document, { childList: true, subtree: true });
  }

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
