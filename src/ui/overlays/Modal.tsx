import { Dialog as Base } from '@base-ui/react/dialog';
import { type KeyboardEvent, type ReactElement, type ReactNode, useEffect, useRef } from 'react';
import { classes } from '#ui/classes';
import { isTouchDevice } from '#ui/isTouchDevice';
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
  /** Button that opens it, if it has one of its own. */
  readonly trigger?: ReactElement;
  readonly closeOnBackdrop?: boolean;
  /** For a modal that was opened by an address, perhaps unseen behind another window. */
  readonly unasked?: boolean;
  /** Name for screen readers, if the content has no title. */
  readonly label?: string;
  readonly width?: number;
  readonly className?: string;
  readonly backdropClassName?: string;
  readonly children: ReactNode;
}

/**
 * Frame of dialogs and sheets. Dims the page, stops its scrolling and keeps the focus inside. Repeating the press that
 * opened the modal triggers nothing in it.
 */
export function Modal(props: ModalProps) {
  const { kind, open, onOpenChange, trigger, closeOnBackdrop = true, unasked = false } = props;
  const { label, className, backdropClassName } = props;
  const popup = useRef<HTMLDivElement>(null);
  const changeOpen = useOverlay(open, onOpenChange);
  const { isSettled, settle, beginAnew } = useSettled(open, unasked);
  const isSpaceHeldBack = useRef(false);
  const focusBack = useFocusBack(open);
  const lastFocused = useRef<HTMLElement>(null);
  // Browsers take the focus from a field that is disabled while its form is sent. After a refusal it gets it back.
  useEffect(() => {
    if (open && !isTouchDevice() && document.activeElement === document.body) lastFocused.current?.focus();
  });

  /**
   * Element that gets the focus first: a field if there is one, and among radio buttons the chosen one. On phones no
   * field, since that would open the on-screen keyboard. Never a button, because Enter must not send an order. What is
   * typed replaces the text of an input.
   */
  const firstFocus = (openedBy: string) => {
    const field = popup.current?.querySelector<HTMLElement>(
      'input:not([type=hidden], :disabled, [readonly], [type=radio]:not(:checked)), textarea',
    );
    // A modal without a trigger doesn't know whether it was opened by touch.
    if (openedBy === 'touch' || isTouchDevice() || !field) return popup.current;
    if (field instanceof HTMLInputElement) field.select();
    return field;
  };
  /**
   * Suppresses a key that was not meant for this modal. Right after opening, the second press of a double Enter would
   * send the form of the focused field. While the modal fades out, a second Enter for the question above it would press
   * the button that had asked. And a malicious page could have the user type keys that answer an `unasked` modal behind
   * it.
   */
  const holdBackKeys = (event: KeyboardEvent) => {
    const isInField = event.target instanceof HTMLInputElement;
    const isEnter = event.key === 'Enter' && (!open || ((isInField || unasked) && !isSettled));
    isSpaceHeldBack.current = event.key === ' ' && !isInField && unasked && !isSettled;
    if (isEnter || isSpaceHeldBack.current) event.preventDefault();
    if (unasked) beginAnew();
  };
  /** The space bar presses a button when it is released. */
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
            onFocus={({ target }) => {
              lastFocused.current = target;
            }}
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
