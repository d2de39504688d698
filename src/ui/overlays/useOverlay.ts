import { useLayoutEffect, useRef } from 'react';
import { useCloseOnBack } from '#base/useCloseOnBack';

/** Why an overlay is about to open or close, as the parts of Base UI tell it. */
interface Change {
  readonly reason: string;
  readonly event: Event;
  cancel(): void;
}

/** Those that are open, the topmost last. */
const overlays: object[] = [];
let lastAnswered: Event | null = null;

/** One event closes one overlay: the one on top. */
function answers(overlay: object, event: Event): boolean {
  if (event === lastAnswered || overlays.at(-1) !== overlay) return false;
  lastAnswered = event;
  return true;
}

/**
 * What all overlays have in common: Back closes them, and of several open ones only the topmost hears Escape and
 * presses beside it, wherever in the program each was opened. Answers the handler for a part's `onOpenChange`.
 */
export function useOverlay(open: boolean, setOpen: (open: boolean) => void) {
  const overlay = useRef({}).current;
  useLayoutEffect(() => {
    if (!open) return;
    overlays.push(overlay);
    return () => {
      overlays.splice(overlays.indexOf(overlay), 1);
    };
  }, [open, overlay]);
  useCloseOnBack(open, () => setOpen(false));

  return (next: boolean, change: Change) => {
    const fromOutside = ['escape-key', 'outside-press', 'focus-out'].includes(change.reason);
    // The second press of a double click belongs to the first, which has opened it.
    const isRepeated = change.reason === 'trigger-press' && change.event instanceof UIEvent && change.event.detail > 1;
    if (!next && (isRepeated || (fromOutside && !answers(overlay, change.event)))) change.cancel();
    else setOpen(next);
  };
}
