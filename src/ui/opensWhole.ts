import type { MouseEvent } from 'react';

const CONTROLS = 'a, button, input, select, textarea, label, summary, [contenteditable]';

/** Whether a click in a row or tile that opens as a whole is meant for it, and not for a control in it. */
export function opensWhole({ target, currentTarget, detail }: MouseEvent<HTMLElement>): boolean {
  // A dialog that was opened from within is drawn elsewhere, yet its clicks come here too.
  if (!(target instanceof Element) || !currentTarget.contains(target)) return false;
  // The second half of a double click would close again what the first has opened, or open what has moved up.
  if (detail > 1) return false;
  const control = target.closest(CONTROLS);
  if (control && currentTarget.contains(control)) return control.classList.contains('opener');
  const selection = window.getSelection();
  return !selection || selection.isCollapsed || !selection.containsNode(currentTarget, true);
}
