const EARLY = { capture: true };

function forget(): void {
  window.removeEventListener('click', hear, EARLY);
  window.removeEventListener('pointerdown', forget, EARLY);
}

function hear(event: MouseEvent): void {
  forget();
  const { target, detail } = event;
  // Where the keyboard has left the field, its click is another press.
  if (detail === 0 || !(target instanceof Element && target.closest('.btn.primary'))) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/**
 * Takes the press back that has just left a field, if it was meant for the button that sends its form: what would go out
 * is not what was typed. Whoever has read the field's remark presses again.
 */
export function holdSending(): void {
  window.addEventListener('click', hear, EARLY);
  window.addEventListener('pointerdown', forget, EARLY);
}
