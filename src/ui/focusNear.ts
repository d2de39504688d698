import { overlayRoot } from './overlays/overlayRoot';

const CAN_HOLD_FOCUS = ':is(button, input, select, textarea):not(:disabled), a[href], [tabindex="0"]';

/** An element, its neighbours and the same of all that it is in, nearest first. It tells where something was. */
export function surroundingsOf(element: Element | null): readonly Element[] {
  const isEnd = (part: Element) => part === document.body || part === overlayRoot() || part.matches('main');
  const way: (Element | null)[] = [];
  for (let part = element; part && !isEnd(part); part = part.parentElement) {
    way.push(part);
    // What lies beside a whole dialog or screen has nothing to do with it.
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

/** The control that is nearest to where something was. */
export function controlNear(surroundings: readonly Element[]): HTMLElement | null {
  for (const part of surroundings) {
    const control = part.isConnected && firstIn(part);
    if (control) return control;
  }
  return null;
}
