import { useLayoutEffect, useRef } from 'react';
import { useCloseOnBack } from '#base/useCloseOnBack';

/** Why an overlay is about to open or close, as reported by Base UI. */
interface Change {
  readonly reason: string;
  readonly event: Event;
  cancel(): void;
}

/** Open overlays, the topmost last. */
const overlays: object[] = [];
let lastAnswered: Event | null = null;

/** Whether an overlay may react to an event. Only the topmost one may, and each event closes only one overlay. */
function answers(overlay: object, event: Event): boolean {
  if (event === lastAnswered || overlays.at(-1) !== overlay) return false;
  lastAnswered = event;
  return true;
}

/**
 * Behaviour that all overlays share: Back closes them, and only the topmost one reacts to Escape and to presses
 * outside, wherever it was opened. Returns the handler for `onOpenChange` of a Base UI component.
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
    // The second click of a double click would close what the first one has opened.
    const isRepeated = change.reason === 'trigger-press' && change.event instanceof UIEvent && change.event.detail > 1;
    if (!next && (isRepeated || (fromOutside && !answers(overlay, change.event)))) change.cancel();
    else setOpen(next);
  };
}
