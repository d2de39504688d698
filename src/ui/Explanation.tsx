/*
 * Shows the text of an `InfoBadge` in a popover anchored to that badge, while the caller keeps the
 * open state. Changes that the popover reports go through `changeOpen`, which `useOverlay` builds
 * from `onOpenChange`; scrolling and resizing call `onOpenChange` directly. The ref to the popup
 * serves both paths.
 */
import { Popover } from '@base-ui/react/popover';
import { type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { overlayRoot } from './overlays/overlayRoot';
import { useOverlay } from './overlays/useOverlay';
import './overlays/floating.css';
import './infoBadge.css';

interface ExplanationProps {
  /**
   * Must match the `aria-describedby` of the badge, which points at the popup.
   */
  readonly id: string;
  /** The badge that opens it. */
  readonly of: RefObject<HTMLElement | null>;
  readonly open: boolean;
  readonly onOpenChange: (open: boolean) => void;
  readonly children: ReactNode;
}

/** Popover of an `InfoBadge`. Closes when the page around it scrolls or the window is resized. */
export function Explanation({ id, of: badge, open, onOpenChange, children }: ExplanationProps) {
  const explanation = useRef<HTMLDivElement>(null);
  const changeOpen = useOverlay(open, onOpenChange, explanation);

  // The listeners exist only while the popover is open, so closed badges cost nothing on scroll.
  useEffect(() => {
    if (!open) return;
    const close = ({ target }: Event) => {
      // Scrolling a long explanation itself must not close it. On a resize the target is the
      // window, which is no `Node`, so that always closes.
      if (!(target instanceof Node && explanation.current?.contains(target))) onOpenChange(false);
    };
    // Scroll events of inner elements don't bubble, so only the capture phase sees them here.
    // Removal needs the same flag.
    window.addEventListener('scroll', close, true);
    window.addEventListener('resize', close);
    return () => {
      window.removeEventListener('scroll', close, true);
      window.removeEventListener('resize', close);
    };
  }, [open, onOpenChange]);

  return (
    <Popover.Root
      open={open}
      onOpenChange={(next, change) => {
        // The badge toggles the popover itself, so a press on it is not a press outside.
        const { target } = change.event;
        if (change.reason === 'outside-press' && target instanceof Node && badge.current?.contains(target))
          change.cancel();
        else changeOpen(next, change);
      }}
    >
      <Popover.Portal container={overlayRoot()}>
        <Popover.Positioner
          anchor={badge}
          className="floating"
          align="start"
          sideOffset={6}
          collisionPadding={8}
          collisionAvoidance={{ align: 'shift' }}
        >
          <Popover.Popup id={id} ref={explanation} role="tooltip" className="pop info-pop scroll" initialFocus={false}>
            {children}
          </Popover.Popup>
        </Popover.Positioner>
      </Popover.Portal>
    </Popover.Root>
  );
}
