import { controlNear, type Place, placesOf } from './focusNear';
import { isTouchDevice } from './isTouchDevice';
import { overlayRoot } from './overlays/overlayRoot';

/** Where the focus was last on the page itself, outside overlays. */
let lastPlaces: readonly Place[] = [];
/** The control that got the focus of a removed one. */
let standIn: HTMLElement | null = null;

export const isStandIn = (control: Node) => control === standIn;

/**
 * The control that gets the focus of a removed one, nearest to where that one was. A question may outlive the dialog
 * that asked it: the last focus on the page itself then decides.
 */
export function standInFor(places: readonly Place[]): HTMLElement | null {
  standIn = controlNear([...places, ...lastPlaces]);
  return standIn;
}

/** Moves the focus of a removed control to its replacement, unless the user has moved on. */
export function takeLostFocus(control: HTMLElement | null): void {
  // A dialog that closes in the same moment gives its focus back first.
  queueMicrotask(() => {
    const { activeElement, body } = document;
    const isLost = activeElement === body || activeElement === standIn;
    // A dialog that still fades out has the focus until it is gone.
    if (isLost || activeElement?.closest('[data-closed]')) control?.focus({ preventScroll: true });
  });
}

/**
 * When the focused control is removed, such as a row's delete button, the nearest one gets the focus. Otherwise the
 * next Tab would start at the top of the page. Overlays return the focus with `useFocusBack`.
 */
export function keepFocusNear(): void {
  const removals = new MutationObserver(() => {
    if (lastPlaces[0]?.element.isConnected) return;
    removals.disconnect();
    requestAnimationFrame(() => {
      if (document.activeElement !== document.body) return;
      standInFor([])?.focus({ preventScroll: true });
    });
  });

  function onFocusIn({ target }: FocusEvent): void {
    if (target !== standIn) standIn = null;
    // The control that has opened a menu may go with the choice.
    if (!(target instanceof Element) || overlayRoot().contains(target)) return;
    removals.disconnect();
    lastPlaces = placesOf(target);
    // On a phone, focusing a field would open the on-screen keyboard.
    const isByKeyboard = target.matches(':focus-visible') && !isTouchDevice();
    if (isByKeyboard) removals.observe(document, { childList: true, subtree: true });
  }
  window.addEventListener('focusin', onFocusIn);
}
