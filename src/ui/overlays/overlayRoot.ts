/**
 * The one element that everything floating is drawn into. Only what is inside the fullscreen element can be seen, so
 * this element moves there. A portal with another target would mount its content anew and lose what was typed.
 */
let root: HTMLElement | null = null;
let stage: Element | null = null;
/** Parts of the page that an open dialog has hidden from screen readers, though the dialog itself is in them now. */
let revealed: readonly Element[] = [];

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
  revealAround(host);
  // Menus and popovers place themselves anew when the window changes.
  window.dispatchEvent(new Event('resize'));
}

function revealAround(host: Element): void {
  const byDialog = '[data-base-ui-inert]';
  for (const part of revealed) if (part.matches(byDialog)) part.setAttribute('aria-hidden', 'true');
  revealed = [...document.querySelectorAll(`${byDialog}[aria-hidden]`)].filter((part) => part.contains(host));
  for (const part of revealed) part.removeAttribute('aria-hidden');
}
