import { fullscreenElement } from '#base/fullscreen';

/** Elements where a touch has another meaning, or where the page never scrolls. */
const OWN_GESTURES = ".chart-card, canvas, .trade-grid, .trade-mobile, [role='dialog']";

/** The closest element that scrolls its overflow, starting with the given one. */
function findScrollableAncestor(element: Element): Element | null {
  for (let box: Element | null = element; box && box !== document.body; box = box.parentElement) {
    const scrolls = /auto|scroll|overlay/.test(getComputedStyle(box).overflowY);
    // One pixel may come from rounding.
    if (scrolls && box !== document.documentElement && box.scrollHeight > box.clientHeight + 1) return box;
  }
  return null;
}

/** Whether a touch that starts here may pull the page, which must be at its top. */
export function canStartPull(target: EventTarget | null): boolean {
  if (fullscreenElement() || !(target instanceof Element) || target.closest(OWN_GESTURES)) return false;
  if ((findScrollableAncestor(target)?.scrollTop ?? 0) > 0) return false;
  return (document.documentElement.scrollTop || window.scrollY) <= 0;
}
