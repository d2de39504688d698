import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import { isStandIn } from './keepFocusNear';
import { overlayRoot } from './overlays/overlayRoot';

/**
 * Makes Enter press a button, or send a form, only once while it is held down. Browsers repeat the key thirty times a
 * second, so the next order would go out each time one is answered, and a menu that Enter has opened would get the key
 * too. A quick second Enter belongs to the control that the first one has pressed. If that is gone, or was in a dialog
 * that has closed since, the control that got its focus ignores the key.
 */
export function ignoreHeldEnter(): void {
  let last: { readonly isInOverlay: boolean; readonly at: number } | null = null;

  function isLeftOver(target: EventTarget | null): boolean {
    if (!last || !(target instanceof Node) || performance.now() - last.at > DOUBLE_CLICK_MS) return false;
    return isStandIn(target) || (last.isInOverlay && !overlayRoot().contains(target));
  }

  const onKeyDown = (event: KeyboardEvent) => {
    const { key, repeat, target } = event;
    // After another key, such as Tab, the user means the next Enter.
    if (key !== 'Enter') last = null;
    if (key !== 'Enter' || target instanceof HTMLTextAreaElement) return;
    if (repeat || isLeftOver(target)) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (target instanceof Node) {
      last = { isInOverlay: overlayRoot().contains(target), at: performance.now() };
    }
  };
  window.addEventListener('keydown', onKeyDown, { capture: true });
}
