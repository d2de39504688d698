import { fullscreenElement, onFullscreenChange } from '#base/fullscreen';

/**
 * The one element that all overlays are rendered into. Browsers show only what is inside the fullscreen element, so
 * this element moves there. Giving a portal another target instead would mount its content again and lose what was
 * typed.
 */
let root: HTMLElement | null = null;
/** Part of an overlay that had the focus last. */
let lastFocused: EventTarget | null = null;
/** Parts of the page that an open dialog has hidden from screen readers, although they contain the dialog now. */
let revealed: readonly Element[] = [];

/** Element that the overlays belong in. Fullscreen of the whole page changes nothing. */
function place(): Element {
  const full = fullscreenElement();
  return full === null || full === document.documentElement ? document.body : full;
}

export function overlayRoot(): HTMLElement {
  if (!root) {
    root = document.createElement('div');
    root.className = 'overlays';
    root.addEventListener('focusin', ({ target }) => {
      lastFocused = target;
    });
    place().append(root);
    onFullscreenChange(moveOverlays);
  }
  return root;
}

function moveOverlays(): void {
  const target = place();
  if (!root || root.parentElement === target) return;
  // A browser that enters fullscreen may have taken the focus away already.
  const hadFocus = document.activeElement === document.body || root.contains(document.activeElement);
  target.append(root);
  if (hadFocus && lastFocused instanceof HTMLElement && root.contains(lastFocused)) {
    lastFocused.focus({ preventScroll: true });
  }
  revealAround(target);
  // Menus and popovers find their buttons again on `resize`.
  window.dispatchEvent(new Event('resize'));
}

function revealAround(target: Element): void {
  const byDialog = ':is([data-base-ui-inert], [data-base-ui-inert] *)';
  for (const part of revealed) if (part.matches(byDialog)) part.setAttribute('aria-hidden', 'true');
  revealed = [...document.querySelectorAll(`${byDialog}[aria-hidden]`)].filter((part) => part.contains(target));
  for (const part of revealed) part.removeAttribute('aria-hidden');
}
