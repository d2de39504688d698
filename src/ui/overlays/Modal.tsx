import { Dialog as Base } from '@base-ui/react/dialog';
import { type ReactElement, type ReactNode, useRef } from 'react';
import { overlayRoot } from './overlayRoot';
import { useOverlay } from './useOverlay';
import './floating.css';
import './modal.css';

interface ModalProps {
  readonly kind: 'dialog' | 'sheet';
  readonly open: boolean;
  readonly onOpenChange: (open: boolean) => void;
  /** Opens it, when it has a button of its own. */
  readonly trigger?: ReactElement;
  readonly closeOnBackdrop?: boolean;
  readonly children: ReactNode;
}

/** The frame of dialogs and sheets: dims the page, holds its scrolling and keeps the focus inside. */
export function Modal({ kind, open, onOpenChange, trigger, closeOnBackdrop = true, children }: ModalProps) {
  const popup = useRef<HTMLDivElement>(null);
  const changeOpen = useOverlay(open, onOpenChange);

  /** A field if there is one, but never the keyboard of a phone, and never a button: Enter must not send an order. */
  const firstFocus = (openedBy: string) => {
    const field = popup.current?.querySelector<HTMLElement>('input:not([type=hidden], :disabled), textarea');
    return (openedBy !== 'touch' && field) || popup.current;
  };

  return (
    <Base.Root open={open} onOpenChange={changeOpen} disablePointerDismissal={!closeOnBackdrop}>
      {trigger && <Base.Trigger render={trigger} />}
      <Base.Portal container={overlayRoot()}>
        <Base.Backdrop className="scrim" forceRender />
        <Base.Viewport className={`modal-place ${kind}-place`}>
          <Base.Popup ref={popup} className={kind} initialFocus={firstFocus}>
            {children}
          </Base.Popup>
        </Base.Viewport>
      </Base.Portal>
    </Base.Root>
  );
}
