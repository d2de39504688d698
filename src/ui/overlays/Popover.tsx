import { Popover as Base } from '@base-ui/react/popover';
import { type ReactElement, type ReactNode, useRef, useState } from 'react';
import { classes } from '#ui/classes';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { Modal } from './Modal';
import { overlayRoot } from './overlayRoot';
import { SheetContent } from './SheetContent';
import { useOverlay } from './useOverlay';
import './floating.css';
import './popover.css';

interface PopoverProps {
  readonly trigger: ReactElement;
  /** Name for screen readers, and the title on phones. */
  readonly title: string;
  /** A function receives a callback that closes the popover. */
  readonly children: ReactNode | ((close: () => void) => ReactNode);
  /** For forms and searchable lists. */
  readonly wide?: boolean;
  readonly align?: 'start' | 'end';
}

/** Controls beside the button that opens them, or in a sheet on phones. */
export function Popover(props: PopoverProps) {
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  const content = typeof props.children === 'function' ? props.children(close) : props.children;

  if (usePhoneWidth()) {
    return (
      <Modal kind="sheet" open={open} onOpenChange={setOpen} trigger={props.trigger}>
        <SheetContent title={props.title} onClose={close}>
          {content}
        </SheetContent>
      </Modal>
    );
  }
  return (
    <BesideTrigger {...props} open={open} onOpenChange={setOpen}>
      {content}
    </BesideTrigger>
  );
}

interface BesideTriggerProps extends PopoverProps {
  readonly children: ReactNode;
  readonly open: boolean;
  readonly onOpenChange: (open: boolean) => void;
}

function BesideTrigger({ trigger, title, children, wide, align = 'start', open, onOpenChange }: BesideTriggerProps) {
  const popup = useRef<HTMLDivElement>(null);
  const changeOpen = useOverlay(open, onOpenChange, popup);
  /** Focuses the first control, as Base UI does by itself, and selects a figure in it. */
  const firstFocus = (openedBy: string) => {
    if (openedBy === 'touch') return popup.current;
    popup.current?.querySelector<HTMLInputElement>('input.n')?.setSelectionRange(0, -1);
    return true;
  };
  return (
    <Base.Root open={open} onOpenChange={changeOpen}>
      <Base.Trigger render={trigger} />
      <Base.Portal container={overlayRoot()}>
        <Base.Positioner className="floating" sideOffset={4} collisionPadding={8} align={align}>
          <Base.Popup
            ref={popup}
            className={classes('pop scroll', wide && 'wide')}
            aria-label={title}
            initialFocus={firstFocus}
          >
            {children}
          </Base.Popup>
        </Base.Positioner>
      </Base.Portal>
    </Base.Root>
  );
}
