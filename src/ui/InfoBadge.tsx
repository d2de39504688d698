import { Popover } from '@base-ui/react/popover';
import { CircleQuestionMark } from 'lucide-react';
import { memo, type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { Icon } from './Icon';
import { overlayRoot } from './overlays/overlayRoot';
import { useOverlay } from './overlays/useOverlay';
import './overlays/floating.css';
import './infoBadge.css';

interface InfoBadgeProps {
  /** The explanation. */
  readonly text: ReactNode;
  /** The name of the button, for screen readers. */
  readonly label?: string;
}

/** A small question mark beside a label; a press explains it. */
export const InfoBadge = memo(function InfoBadge({ text, label = 'Info' }: InfoBadgeProps) {
  const [open, setOpen] = useState(false);
  const changeOpen = useOverlay(open, setOpen);
  const id = useId();
  const explanation = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (!open) return;
    const close = ({ target }: Event) => {
      if (!(target instanceof Node && explanation.current?.contains(target))) setOpen(false);
    };
    window.addEventListener('scroll', close, true);
    window.addEventListener('resize', close);
    return () => {
      window.removeEventListener('scroll', close, true);
      window.removeEventListener('resize', close);
    };
  }, [open]);

  return (
    <Popover.Root open={open} onOpenChange={changeOpen}>
      <Popover.Trigger
        className="tip"
        aria-label={label}
        aria-haspopup="false"
        aria-describedby={open ? id : undefined}
        onClick={(event) => event.stopPropagation()}
      >
        <span className="vh">?</span>
        <Icon of={CircleQuestionMark} />
      </Popover.Trigger>
      <Popover.Portal container={overlayRoot()}>
        <Popover.Positioner
          className="floating"
          align="start"
          sideOffset={6}
          collisionPadding={8}
          collisionAvoidance={{ align: 'shift' }}
        >
          <Popover.Popup id={id} ref={explanation} role="tooltip" className="pop info-pop scroll" initialFocus={false}>
            {text}
          </Popover.Popup>
        </Popover.Positioner>
      </Popover.Portal>
    </Popover.Root>
  );
});
