import { overlayRoot } from './overlays/overlayRoot';

const CAN_HOLD_FOCUS = ':is(button, input, select, textarea):not(:disabled), a[href], [tabindex="0"]';

/**
 * An element and its neighbours, then each ancestor and its neighbours, nearest first. Tells where the element was
 * after it is gone.
 */
export function surroundingsOf(element: Element | null): readonly Element[] {
  const isEnd = (part: Element) => part === document.body || part === overlayRoot() || part.matches('main');
  const way: (Element | null)[] = [];
  for (let part = element; part && !isEnd(part); part = part.parentElement) {
    way.push(part);
    // The neighbours of a whole dialog or screen are unrelated to the element.
    if (part.parentElement && !isEnd(part.parentElement))
      way.push(part.nextElementSibling, part.previousElementSibling);
  }
  return way.filter((part) => part !== null);
}

const firstIn = (part: Element) =>
  [part, ...part.querySelectorAll<HTMLElement>(CAN_HOLD_FOCUS)].find(
    (each): each is HTMLElement =>
      each instanceof HTMLElement && each.matches(CAN_HOLD_FOCUS) && each.checkVisibility() && !each.closest('[inert]'),
  );

/** The control nearest to the place that `surroundingsOf` has described. */
export function controlNear(surroundings: readonly Element[]): HTMLElement | null {
  for (const part of surroundings) {
    const control = part.isConnected && firstIn(part);
    if (control) return control;
  }
  return null;
}
