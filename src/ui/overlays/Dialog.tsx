import { Dialog as Base } from '@base-ui/react/dialog';
import type { FormEvent, ReactNode } from 'react';
import { CloseButton } from './CloseButton';
import { Modal } from './Modal';

interface DialogProps {
  readonly open: boolean;
  readonly onClose: () => void;
  readonly title: ReactNode;
  /** Stands with the title in the head, and is no part of the dialog's name. */
  readonly besideTitle?: ReactNode;
  readonly closeLabel?: string;
  /** In px, where the usual one is too narrow for what stands in it. On a phone it is as wide as the window allows. */
  readonly width?: number;
  /** Rows and fields; they scroll when the window is too low for them. */
  readonly children: ReactNode;
  /** Buttons: the one that cancels, then the action. */
  readonly footer?: ReactNode;
  /** Makes the dialog a form: the footer's button of the type `submit` and Enter in a field send it. */
  readonly onSubmit?: () => void;
  /** Off where a stray press beside the dialog would cost the user something. */
  readonly closeOnBackdrop?: boolean;
  /** An address has opened it, perhaps unseen behind another window. */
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
  const submit = (event: FormEvent) => {
    event.preventDefault();
    // React hands it on to a form that the dialog was opened from, though that is not around it on the page.
    event.stopPropagation();
    onSubmit?.();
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
