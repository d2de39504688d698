/*
 * Asks for an address and requests the reset email for it. The step moves from asking to busy,
 * then to done, or back to asking with a problem shown at the field. In the last step the form
 * gives way to a note, and only the button that closes the dialog is left.
 */
import { useRef, useState } from 'react';
import { requestPasswordReset } from '#core/api/auth';
import { getRecaptchaToken } from '#core/session/getRecaptchaToken';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Note } from '#ui/Note';
import { Dialog } from '#ui/overlays/Dialog';
import { authErrorMessage } from './authErrorMessage';

interface ResetDialogProps {
  /** Address that is typed in the form already. */
  readonly email: string;
  readonly onClose: () => void;
}

/** Requests the email that lets the user choose a new password. */
export default function ResetDialog({ email, onClose }: ResetDialogProps) {
  const t = useTranslate();
  // The given address is only the first value. Later changes of the prop don't reach the field.
  const [typed, setTyped] = useState(email);
  const [step, setStep] = useState<'asking' | 'busy' | 'done'>('asking');
  const [problem, setProblem] = useState<string | null>(null);
  // A ref changes at once, whereas step has its new value only in the next render. A second submit
  // before that render would otherwise send another request.
  const isSending = useRef(false);
  const address = typed.trim();

  const submit = async () => {
    if (!address || isSending.current) return;
    isSending.current = true;
    setProblem(null);
    setStep('busy');
    try {
      // The token is awaited before the request begins, so a failure to get one is caught below
      // too.
      await requestPasswordReset({ email: address }, await getRecaptchaToken('reset'));
      setStep('done');
    } catch (error) {
      setProblem(authErrorMessage(error));
      // Makes the field editable again with the address still in it, ready for another try.
      setStep('asking');
    }
    // Reached after success and failure alike, as the catch block swallows the error.
    isSending.current = false;
  };

  return (
    <Dialog
      open
      onClose={onClose}
      onSubmit={submit}
      title={t('login.resetTitle')}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t(step === 'done' ? 'ui.close' : 'ui.cancel')}
          </Button>
          {step !== 'done' && (
            <Button type="submit" look="primary" busy={step === 'busy'} disabled={!address}>
              {t(step === 'busy' ? 'login.ctaProcessing' : 'login.resetSubmit')}
            </Button>
          )}
        </>
      }
    >
      {step === 'done' ? (
        <Note tone="ok" role="status">
          {t('login.resetRequestAccepted')}
        </Note>
      ) : (
        <>
          <p className="f2">{t('login.resetBody')}</p>
          <div className="form">
            <Field
              label={t('login.fieldEmail')}
              error={problem}
              value={typed}
              onChange={(event) => setTyped(event.currentTarget.value)}
              type="email"
              autoComplete="username"
              placeholder={t('login.fieldEmailPlaceholder')}
              readOnly={step === 'busy'}
            />
          </div>
        </>
      )}
    </Dialog>
  );
}
