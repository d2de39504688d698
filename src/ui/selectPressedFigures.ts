import { DOUBLE_CLICK_MS } from '#base/doubleClick';

const isFigure = (target: EventTarget | null): target is HTMLInputElement =>
  target instanceof HTMLInputElement && target.matches('.input > .n');

const hasMark = (figure: HTMLInputElement) => figure.selectionStart !== figure.selectionEnd;

/**
 * Selects a figure at the first press into it, so that what is typed or pasted replaces it. Otherwise new digits would
 * stand beside the old ones. The next press places the cursor, except in a 0.
 */
export function selectPressedFigures(): void {
  /** Figure that was pressed or typed into since it got the focus. A dialog focuses its first field by itself. */
  let entered: EventTarget | null = null;
  let wasEntered: EventTarget | null = null;
  let pressed: EventTarget | null = null;
  let isTouch = false;
  let isDoubleTap = false;
  let pressedAt = 0;

  function onPointerDown({ target, pointerType, timeStamp }: PointerEvent): void {
    // A press on the unit takes the focus from the figure for a moment.
    wasEntered = entered;
    isTouch = pointerType === 'touch';
    isDoubleTap = isTouch && target === pressed && timeStamp - pressedAt < DOUBLE_CLICK_MS;
    pressed = target;
    pressedAt = timeStamp;
  }

  function onMouseDown({ target, button }: MouseEvent): void {
    const mayCopy = button === 2 && target === document.activeElement;
    // Chromium would keep a selection that is pressed, and drop it only after the click.
    if (isFigure(target) && !isDoubleTap && !mayCopy)
      target.setSelectionRange(target.selectionEnd, target.selectionEnd);
  }

  function onPress({ target }: MouseEvent): void {
    if (!isFigure(target)) return;
    // A press on the unit brings back what was marked earlier.
    const isJustMarked = target === pressed && hasMark(target);
    if ((target !== wasEntered && !isJustMarked) || target.value === '0') target.select();
    entered = target;
  }

  /** Selects a figure before "Paste" is chosen, but not for the menu of a keyboard or of a finger's long press. */
  function onContextMenu(event: MouseEvent): void {
    if (event.button === 2 && !isTouch) onPress(event);
  }

  function onInput({ target }: Event): void {
    entered = target;
  }

  function onFocusOut({ target }: FocusEvent): void {
    // `activeElement` stays while the user is in another window, perhaps to copy a price for the selected figure.
    if (target !== document.activeElement || (isFigure(target) && hasMark(target))) entered = null;
  }

  window.addEventListener('pointerdown', onPointerDown, { capture: true });
  window.addEventListener('mousedown', onMouseDown, { capture: true });
  window.addEventListener('click', onPress, { capture: true });
  window.addEventListener('contextmenu', onContextMenu, { capture: true });
  window.addEventListener('input', onInput, { capture: true });
  window.addEventListener('focusout', onFocusOut, { capture: true });
}
