/**
 * The one element that everything floating is drawn into. Only what is inside the fullscreen element can be seen, so
 * this element moves there. A portal with another target would mount its content anew and lose what was typed.
 */
let root: HTMLElement | null = null;
let stage: Element | null = null;

export function overlayRoot(): HTMLElement {
  if (!root) {
    root = document.createElement('div');
    root.className = 'overlays';
    moveTo(root);
    document.addEventListener('fullscreenchange', placeOverlays);
  }
  return root;
}

/** For what fills the window without the browser's fullscreen, like a chart on phones; null when it ends. */
export function showOverlaysIn(element: Element | null): void {
  stage = element;
  placeOverlays();
}

function placeOverlays(): void {
  if (root) moveTo(root);
}

function moveTo(moved: HTMLElement): void {
  const full = document.fullscreenElement;
  const host = (full === document.documentElement ? null : full) ?? stage ?? document.body;
  if (moved.parentElement === host) return;

  const focused = document.activeElement;
  host.append(moved);
  if (focused instanceof HTMLElement && moved.contains(focused)) focused.focus({ preventScroll: true });
  // An open dialog has hidden the rest of the page from screen readers, perhaps its own new place too.
  for (let place: Element | null = host; place; place = place.parentElement) {
    if (place.hasAttribute('data-base-ui-inert')) place.removeAttribute('aria-hidden');
  }
  // Menus and popovers place themselves anew when the window changes.
  window.dispatchEvent(new Event('resize'));
}
