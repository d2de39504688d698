import { overlayRoot } from './overlayRoot';
import './tooltip.css';

const WAIT_MS = 400;
const GAP_PX = 6;
const MARGIN_PX = 8;

const titledAt = (target: EventTarget | null) =>
  target instanceof Element ? target.closest<HTMLElement>('[title], [data-title]') : null;

const isInColumn = (element: Element) => getComputedStyle(element).getPropertyValue('--tooltip').trim() === 'beside';

/**
 * Position where the tooltip covers nothing that is pressed next: below the element, or beside the column that contains
 * it. Such columns have the style `--tooltip: beside`.
 */
function placeOf(anchor: HTMLElement, { offsetWidth: width, offsetHeight: height }: HTMLElement) {
  const at = anchor.getBoundingClientRect();
  if (isInColumn(anchor)) {
    let column: Element = anchor;
    while (column.parentElement && isInColumn(column.parentElement)) column = column.parentElement;
    const edges = column.getBoundingClientRect();
    const right = edges.right + GAP_PX;
    const left = right + width + MARGIN_PX <= window.innerWidth ? right : edges.left - GAP_PX - width;
    if (left >= MARGIN_PX) return { left, top: at.top + (at.height - height) / 2 };
  }
  const left = Math.min(at.left + (at.width - width) / 2, window.innerWidth - width - MARGIN_PX);
  const below = at.bottom + GAP_PX;
  const fits = below + height + MARGIN_PX <= window.innerHeight;
  return { left: Math.max(MARGIN_PX, left), top: fits ? below : at.top - GAP_PX - height };
}

/**
 * Shows the `title` of any element in the application's own style, and for keyboard users too. A few listeners serve
 * the whole page. Until they are installed, the browser shows the titles itself.
 */
export function startTooltips(): void {
  const bubble = document.createElement('div');
  bubble.className = 'tooltip';
  bubble.ariaHidden = 'true';
  let anchor: HTMLElement | null = null;
  let timer = 0;
  /** Whether the focus is moved by keyboard. A button that only gets its focus back needs no tooltip again. */
  let isTravelling = false;
  let pressedAt = { x: 0, y: 0 };

  function show(): void {
    const text = anchor?.title || anchor?.dataset.title;
    if (!anchor?.isConnected || !text) return;
    bubble.textContent = text;
    overlayRoot().append(bubble);
    const { left, top } = placeOf(anchor, bubble);
    bubble.style.left = `${left}px`;
    bubble.style.top = `${top}px`;
  }

  function hide(): void {
    window.clearTimeout(timer);
    bubble.remove();
    if (anchor?.dataset.title) {
      anchor.title ||= anchor.dataset.title;
      delete anchor.dataset.title;
    }
    anchor = null;
  }

  function visit(titled: HTMLElement | null, wait = bubble.isConnected ? 0 : WAIT_MS): void {
    if (titled === anchor) return;
    hide();
    anchor = titled;
    if (titled) timer = window.setTimeout(show, wait);
  }

  document.addEventListener('pointerover', ({ target, pointerType, clientX, clientY }) => {
    if (pointerType === 'touch' || target === bubble) return;
    const titled = titledAt(target);
    visit(titled);
    // An element that lies under the pointer again because a dialog has closed needs no tooltip either.
    if (Math.hypot(clientX - pressedAt.x, clientY - pressedAt.y) < 1) window.clearTimeout(timer);
    // With a `title`, the browser would show its own tooltip as well.
    if (titled?.title) {
      titled.dataset.title = titled.title;
      titled.removeAttribute('title');
    }
  });
  document.addEventListener('focusin', ({ target }) => {
    if (isTravelling && target instanceof Element && target.matches(':focus-visible')) visit(titledAt(target));
  });
  // A press on a disabled button, for example by touch, asks why it is disabled.
  document.addEventListener(
    'click',
    ({ target }) => {
      if (target instanceof Element && target.closest('[aria-disabled=true]:not([aria-busy=true])')) {
        visit(titledAt(target), 0);
      }
    },
    true,
  );
  document.addEventListener(
    'keydown',
    ({ key }) => {
      isTravelling = /^(Tab|Arrow|Home|End)/.test(key);
      if (key === 'Escape') hide();
    },
    true,
  );
  document.documentElement.addEventListener('pointerleave', hide);
  document.addEventListener('focusout', hide, true);
  document.addEventListener(
    'pointerdown',
    ({ clientX: x, clientY: y }) => {
      pressedAt = { x, y };
      hide();
    },
    true,
  );
  // A tooltip that has not appeared yet gets its position when it does.
  document.addEventListener('scroll', () => bubble.isConnected && hide(), true);
}
