import { Dialog as Base } from '@base-ui/react/dialog';
import { type KeyboardEvent, type ReactElement, type ReactNode, useRef } from 'react';
import { classes } from '#ui/classes';
import { aboveKeyboard } from './aboveKeyboard';
import { overlayRoot } from './overlayRoot';
import { useFocusBack } from './useFocusBack';
import { useOverlay } from './useOverlay';
import { useSettled } from './useSettled';
import './floating.css';
import './modal.css';

interface ModalProps {
  readonly kind: 'dialog' | 'sheet';
  readonly open: boolean;
  readonly onOpenChange: (open: boolean) => void;
  /** Opens it, when it has a button of its own. */
  readonly trigger?: ReactElement;
  readonly closeOnBackdrop?: boolean;
  /** An address has opened it, perhaps unseen behind another window. */
  readonly unasked?: boolean;
  /** Its name for screen readers, where no title in it gives one. */
  readonly label?: string;
  readonly width?: number;
  /** For a look of its own. */
  readonly className?: string;
  readonly backdropClassName?: string;
  readonly children: ReactNode;
}

/** What is opened from elsewhere than its own button does not know by what. */
const isTouchDevice = () => window.matchMedia('(pointer: coarse)').matches;

/**
 * The frame of dialogs and sheets: dims the page, holds its scrolling and keeps the focus inside. The press that opened
 * it answers nothing in it, however often it is repeated.
 */
export function Modal(props: ModalProps) {
  const { kind, open, onOpenChange, trigger, closeOnBackdrop = true, unasked = false } = props;
  const { label, className, backdropClassName } = props;
  const popup = useRef<HTMLDivElement>(null);
  const changeOpen = useOverlay(open, onOpenChange);
  const { isSettled, settle, beginAnew } = useSettled(open, unasked);
  const isSpaceHeldBack = useRef(false);
  const focusBack = useFocusBack(open);

  /**
   * A field if there is one, and of radio buttons the chosen one, but never the keyboard of a phone, and never a button:
   * Enter must not send an order.
   */
  const firstFocus = (openedBy: string) => {
    const field = popup.current?.querySelector<HTMLElement>(
      'input:not([type=hidden], :disabled, [readonly], [type=radio]:not(:checked)), textarea',
    );
    return (openedBy !== 'touch' && !isTouchDevice() && field) || popup.current;
  };
  /**
   * Enter in a field sends its form, also when it is pressed twice. While the dialog fades out, a second Enter for the
   * question that was asked over it would press the button that had led there. And somebody on a stranger's page may be
   * asked for a row of keys that answers what lies behind it.
   */
  const holdBackKeys = (event: KeyboardEvent) => {
    const isInField = event.target instanceof HTMLInputElement;
    const isEnter = event.key === 'Enter' && (!open || ((isInField || unasked) && !isSettled));
    isSpaceHeldBack.current = event.key === ' ' && !isInField && unasked && !isSettled;
    if (isEnter || isSpaceHeldBack.current) event.preventDefault();
    if (unasked) beginAnew();
  };
  /** The space bar presses a button when it is let go. */
  const holdBackSpace = (event: KeyboardEvent) => {
    if (event.key === ' ' && isSpaceHeldBack.current) event.preventDefault();
  };

  return (
    <Base.Root
      open={open}
      onOpenChange={(next, change) => {
        if (change.reason === 'outside-press' && !isSettled) change.cancel();
        else changeOpen(next, change);
      }}
      disablePointerDismissal={!closeOnBackdrop}
    >
      {trigger && <Base.Trigger render={trigger} />}
      <Base.Portal container={overlayRoot()}>
        <Base.Backdrop className={classes('scrim', backdropClassName)} forceRender />
        <Base.Viewport ref={aboveKeyboard} className={`modal-place ${kind}-place`}>
          <Base.Popup
            ref={popup}
            className={classes(kind, className)}
            style={{ width: props.width }}
            aria-label={label}
            data-deaf={isSettled ? undefined : ''}
            initialFocus={firstFocus}
            finalFocus={focusBack}
            onInput={settle}
            onKeyDown={holdBackKeys}
            onKeyUp={holdBackSpace}
          >
            {props.children}
          </Base.Popup>
        </Base.Viewport>
      </Base.Portal>
    </Base.Root>
  );
}
