import { DOUBLE_CLICK_MS } from '#base/doubleClick';
import { overlayRoot } from './overlays/overlayRoot';

/**
 * Enter that is held down presses a button, or sends a form, once. Browsers would do so thirty times a second, and each
 * time that an order is answered the next one would go out. A menu that it opens would hear it too.
 *
 * A hurried second Enter belongs to what the first one has pressed. When that was in a dialog that has closed, the
 * control that got the focus back doesn't hear it.
 */
export function ignoreHeldEnter(): void {
  let last: { readonly isInOverlay: boolean; readonly at: number } | null = null;

  function isLeftOver(target: EventTarget | null): boolean {
    if (!last || !(target instanceof Node) || performance.now() - last.at > DOUBLE_CLICK_MS) return false;
    return last.isInOverlay && !overlayRoot().contains(target);
  }

  const hear = (event: KeyboardEvent) => {
    const { key, repeat, target } = event;
    if (key !== 'Enter' || target instanceof HTMLTextAreaElement) return;
    if (repeat || isLeftOver(target)) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (target instanceof Node) {
      last = { isInOverlay: overlayRoot().contains(target), at: performance.now() };
    }
  };
  window.addEventListener('keydown', hear, { capture: true });
}
