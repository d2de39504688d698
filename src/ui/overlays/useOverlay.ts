import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useCloseOnBack } from '#base/useCloseOnBack';
import { cancelPress } from './cancelPress';

/** Why an overlay is about to open or close, as reported by Base UI. */
interface Change {
  readonly reason: string;
  readonly event: Event;
  cancel(): void;
}

/** Takes a press although a menu is open: fields, buttons that open another menu or an explanation, and toasts. */
const TAKES_PRESS = '.input, [aria-haspopup], .tip, .toast';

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
 * outside, wherever it was opened. Menus and popovers, which dim no page behind them, pass their `popup`: the press that
 * closes them does nothing else. Returns the handler for `onOpenChange` of a Base UI component.
 */
export function useOverlay(open: boolean, setOpen: (open: boolean) => void, popup?: RefObject<HTMLElement | null>) {
  const overlay = useRef({}).current;
  const press = useEffectEvent((event: PointerEvent) => {
    const { target, button } = event;
    if (!popup || button !== 0 || !(target instanceof Element)) return;
    if (popup.current?.contains(target) || target.closest(TAKES_PRESS) || !answers(overlay, event)) return;
    cancelPress(event);
    setOpen(false);
  });
  useLayoutEffect(() => {
    if (!open) return;
    overlays.push(overlay);
    const listen = (event: PointerEvent) => press(event);
    window.addEventListener('pointerdown', listen, { capture: true });
    return () => {
      overlays.splice(overlays.indexOf(overlay), 1);
      window.removeEventListener('pointerdown', listen, { capture: true });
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
