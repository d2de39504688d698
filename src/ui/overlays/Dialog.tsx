import { Dialog as Base } from '@base-ui/react/dialog';
import type { FormEvent, ReactNode } from 'react';
import { CloseButton } from './CloseButton';
import { Modal } from './Modal';

interface DialogProps {
  readonly open: boolean;
  readonly onClose: () => void;
  readonly title: ReactNode;
  /** Shown beside the title, without being part of the dialog's name. */
  readonly besideTitle?: ReactNode;
  readonly closeLabel?: string;
  /** In px, where the default is too narrow for the content. On a phone the dialog is as wide as the window allows. */
  readonly width?: number;
  /** Rows and fields. They scroll if the window is too low for them. */
  readonly children: ReactNode;
  /** Buttons: the one that cancels first, then the action. */
  readonly footer?: ReactNode;
  /** Makes the dialog a form, which is sent by a button of type `submit` in the footer and by Enter in a field. */
  readonly onSubmit?: () => void;
  /** Set it to false where a stray press beside the dialog would cost the user something. */
  readonly closeOnBackdrop?: boolean;
  /** For a dialog that was opened by an address, perhaps unseen behind another window. */
  readonly unasked?: boolean;
}

export function Dialog(props: DialogProps) {
  const { open, onClose, title, besideTitle, closeLabel, width, children, footer, onSubmit } = props;
  const content = (
    <>
      <header>
        <div className="dialog-title">
          <Base.Title>{title}</Base.Title>
          {besideTitle}
        </div>
        <CloseButton label={closeLabel} />
      </header>
      <div className="dialog-rows scroll">{children}</div>
      {footer && <footer>{footer}</footer>}
    </>
  );
  const submit = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    // React events bubble to the form that opened the dialog, though the dialog is elsewhere on the page.
    event.stopPropagation();
    // A half-typed date has no value, so it would be sent as none. The browser says what it lacks.
    const half = [...event.currentTarget.querySelectorAll('input')].find(({ validity }) => validity.badInput);
    if (half) half.reportValidity();
    else onSubmit?.();
  };
  return (
    <Modal
      kind="dialog"
      open={open}
      onOpenChange={(next) => next || onClose()}
      closeOnBackdrop={props.closeOnBackdrop}
      unasked={props.unasked}
      width={width}
    >
      {onSubmit ? (
        <form onSubmit={submit} noValidate>
          {content}
        </form>
      ) : (
        content
      )}
    </Modal>
  );
}
