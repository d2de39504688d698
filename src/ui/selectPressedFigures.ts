import { DOUBLE_CLICK_MS } from '#base/doubleClick';

/** Whether the user has never set this figure, and has not just selected some of its digits either. */
const isUntouched = (figure: HTMLInputElement) =>
  figure.dataset.suggested === 'true' && figure.selectionStart === figure.selectionEnd;

const isFigure = (target: EventTarget | null): target is HTMLInputElement =>
  target instanceof HTMLInputElement && target.matches('.input > .n');

/**
 * Selects a figure when its field is entered by touch or by a press beside the digits, so that what is typed replaces
 * it. Otherwise new digits would follow the old ones. A mouse and a second tap place the cursor, except in a 0. In a
 * figure that is only suggested, a mouse does so from its second click on.
 */
export function selectPressedFigures(): void {
  let pressed: EventTarget | null = null;
  let wasFocused: Element | null = null;
  let isTouch = false;
  let pressedAt = 0;
  let isDoubleTap = false;

  function onPointerDown({ target, pointerType, timeStamp }: PointerEvent): void {
    pressed = target;
    wasFocused = document.activeElement;
    isTouch = pointerType === 'touch';
    isDoubleTap = timeStamp - pressedAt < DOUBLE_CLICK_MS;
    pressedAt = timeStamp;
  }

  function onMouseDown({ target }: MouseEvent): void {
    // Chromium would keep a selection that is tapped. Without one, it places the cursor.
    if (isTouch && !isDoubleTap && target === wasFocused && isFigure(target))
      target.setSelectionRange(target.selectionEnd, target.selectionEnd);
  }

  function onClick({ target }: MouseEvent): void {
    if (!isFigure(target)) return;
    const isEntered = target !== wasFocused && (isTouch || target !== pressed || isUntouched(target));
    if (isEntered || target.value === '0') target.select();
  }

  window.addEventListener('pointerdown', onPointerDown, { capture: true });
  window.addEventListener('mousedown', onMouseDown, { capture: true });
  window.addEventListener('click', onClick, { capture: true });
}
