import type { MouseEvent } from 'react';

const CONTROLS = 'a, button, input, select, textarea, label, summary, [contenteditable]';

/** Whether a click in a pressable row or tile is meant for the row itself, and not for a control in it. */
export function opensWhole({ target, currentTarget, detail }: MouseEvent<HTMLElement>): boolean {
  // React events bubble from a dialog to the row that opened it, though the dialog is elsewhere on the page.
  if (!(target instanceof Element) || !currentTarget.contains(target)) return false;
  // The second click of a double click would close what the first one has opened, or open a row that has moved up.
  if (detail > 1) return false;
  const control = target.closest(CONTROLS);
  if (control && currentTarget.contains(control)) return control.classList.contains('opener');
  const selection = window.getSelection();
  return !selection || selection.isCollapsed || !selection.containsNode(currentTarget, true);
}
