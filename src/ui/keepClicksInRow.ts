import { DOUBLE_CLICK_MS } from '#base/doubleClick';

/** A finger never taps the same point twice. */
const STILL_PX = 16;

/** Controls that others take the place of when one is pressed are marked as such. */
const ROW = 'tr, li, [role="row"], [role="listitem"], [role="option"], [role="menuitem"], [data-keeps-clicks]';

interface RowClick {
  readonly row: Element;
  readonly x: number;
  readonly y: number;
}

/**
 * The second click of a double click belongs to the row that was clicked first. When that has gone from under the
 * pointer, being closed, deleted or sorted away, nothing else may hear it: it would close the next position too. A row
 * that is deleted often goes only with the service's answer, so the time for a second click begins anew then. Holds for
 * every list on the page.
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

  function hear(event: MouseEvent): void {
    const { target, clientX, clientY, detail } = event;
    // A keyboard's click comes from the focus, not from the pointer.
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

  window.addEventListener('click', hear, { capture: true });
}
