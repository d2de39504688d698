import { overlayRoot } from './overlays/overlayRoot';

const CAN_HOLD_FOCUS = ':is(button, input, select, textarea):not(:disabled), a[href], [tabindex="0"]';

/** Where an element stood in its parent: between which neighbours. */
export interface Place {
  readonly element: Element;
  readonly parent: Element;
  readonly before: Element | null;
  readonly after: Element | null;
}

const isEnd = (part: Element) => part === document.body || part === overlayRoot() || part.matches('main');

/** Places of an element and its ancestors, innermost first. They tell where the element was after it is gone. */
export function placesOf(element: Element | null): readonly Place[] {
  const places: Place[] = [];
  for (let part = element; part?.parentElement && !isEnd(part); part = part.parentElement) {
    const { parentElement: parent, previousElementSibling: before, nextElementSibling: after } = part;
    places.push({ element: part, parent, before, after });
  }
  return places;
}

const firstIn = (part: Element) =>
  [part, ...part.querySelectorAll<HTMLElement>(CAN_HOLD_FOCUS)].find(
    (each): each is HTMLElement =>
      each instanceof HTMLElement && each.matches(CAN_HOLD_FOCUS) && each.checkVisibility() && !each.closest('[inert]'),
  );

/** The elements that stand at a place now, then its neighbours. */
function partsNear({ element, parent, before, after }: Place): readonly (Element | null)[] {
  // The neighbours of a whole dialog or screen are unrelated to the element.
  if (isEnd(parent)) return [element];
  const between: Element[] = [];
  let part = before ? before.nextElementSibling : parent.firstElementChild;
  for (; part && part !== after; part = part.nextElementSibling) between.push(part);
  return [...between, after, before];
}

/** The control nearest to a place that `placesOf` has described. */
export function controlNear(places: readonly Place[]): HTMLElement | null {
  for (const part of places.flatMap(partsNear)) {
    const control = part?.isConnected && firstIn(part);
    if (control) return control;
  }
  return null;
}
