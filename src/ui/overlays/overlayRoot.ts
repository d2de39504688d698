import { fullscreenElement, onFullscreenChange } from '#base/fullscreen';

/**
 * The one element that everything floating is drawn into. Only what is inside the fullscreen element can be seen, so
 * this element moves there. A portal with another target would mount its content anew and lose what was typed.
 */
let root: HTMLElement | null = null;
let stage: Element | null = null;
/** Parts of the page that an open dialog has hidden from screen readers, though the dialog itself is in them now. */
let revealed: readonly Element[] = [];

/** The page itself being fullscreen changes nothing. */
function place(): Element {
  const full = fullscreenElement();
  return (full === document.documentElement ? null : full) ?? stage ?? document.body;
}

export function overlayRoot(): HTMLElement {
  if (!root) {
    root = document.createElement('div');
    root.className = 'overlays';
    place().append(root);
    onFullscreenChange(moveOverlays);
  }
  return root;
}

/** For what fills the window without the browser's fullscreen, like a chart on phones; null when it ends. */
export function showOverlaysIn(element: Element | null): void {
  stage = element;
  moveOverlays();
}

function moveOverlays(): void {
  const target = place();
  if (!root || root.parentElement === target) return;
  const focused = document.activeElement;
  target.append(root);
  if (focused instanceof HTMLElement && root.contains(focused)) giveBackFocus(focused);
  revealAround(target);
  // Menus and popovers find their buttons again when the window changes.
  window.dispatchEvent(new Event('resize'));
}

/** Twice, since a busy browser may take the focus away once more while it goes fullscreen. */
function giveBackFocus(element: HTMLElement): void {
  element.focus({ preventScroll: true });
  requestAnimationFrame(() => {
    if (document.activeElement?.contains(element)) element.focus({ preventScroll: true });
  });
}

function revealAround(target: Element): void {
  const byDialog = ':is([data-base-ui-inert], [data-base-ui-inert] *)';
  for (const part of revealed) if (part.matches(byDialog)) part.setAttribute('aria-hidden', 'true');
  revealed = [...document.querySelectorAll(`${byDialog}[aria-hidden]`)].filter((part) => part.contains(target));
  for (const part of revealed) part.removeAttribute('aria-hidden');
}
