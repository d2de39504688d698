const EARLY = { capture: true };

/** Stops holding clicks at the next press, but not at the second one of a double click. */
function release({ detail }: MouseEvent): void {
  if (detail > 1) return;
  window.removeEventListener('click', cancelClick, EARLY);
  window.removeEventListener('mousedown', release, EARLY);
}

function cancelClick(event: MouseEvent): void {
  const { target, detail } = event;
  // `detail` is 0 for a click by keyboard. That is a new press, not the one that left the field.
  if (detail === 0 || !(target instanceof Element && target.closest('.btn:is(.primary, .buy, .sell)'))) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/**
 * Cancels the click that has just left a field, if it is meant for a button that sends: the form would send something
 * other than what was typed. The user reads the field's remark and presses again.
 */
export function holdSending(): void {
  window.addEventListener('click', cancelClick, EARLY);
  window.addEventListener('mousedown', release, EARLY);
}
