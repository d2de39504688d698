import { controlNear, surroundingsOf } from './focusNear';
import { overlayRoot } from './overlays/overlayRoot';

/** What had the focus last on the page itself, and what stands around it. */
let lastPlace: readonly Element[] = [];
/** The control that has got the focus of one that has gone. */
let standIn: HTMLElement | null = null;

export const lastFocusOnPage = () => lastPlace;

/** Gives the focus of a control that has gone to the one that comes in its place, unless somebody has gone on. */
export function takeLostFocus(control: HTMLElement | null): void {
  const { activeElement, body } = document;
  if (activeElement === body || activeElement === standIn) control?.focus({ preventScroll: true });
}

/**
 * When a control goes that the keyboard is on, like the button of a row that it deletes, the one nearest to it gets the
 * focus: otherwise the next Tab would begin at the top of the page. Overlays give it back with `useFocusBack`.
 */
export function keepFocusNear(): void {
  const removals = new MutationObserver(() => {
    if (lastPlace[0]?.isConnected) return;
    removals.disconnect();
    requestAnimationFrame(() => {
      if (document.activeElement !== document.body) return;
      standIn = controlNear(lastPlace);
      standIn?.focus({ preventScroll: true });
    });
  });

  function hear({ target }: FocusEvent): void {
    removals.disconnect();
    if (target !== standIn) standIn = null;
    if (!(target instanceof Element) || overlayRoot().contains(target)) return;
    lastPlace = surroundingsOf(target);
    // On a phone a field would bring its keyboard up.
    const isByKeyboard = target.matches(':focus-visible') && !window.matchMedia('(pointer: coarse)').matches;
    if (isByKeyboard) removals.observe(document, { childList: true, subtree: true });
  }
  window.addEventListener('focusin', hear);
}
