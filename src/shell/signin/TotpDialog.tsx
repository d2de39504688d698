import { useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { PasswordCredentials } from '#records/auth';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Dialog } from '#ui/overlays/Dialog';
import { authErrorCode } from './authErrorCode';
import { authErrorMessage } from './authErrorMessage';
import { useSignIn } from './useSignIn';

export interface TotpDialogProps {
  /** What the service accepted; the code completes it. */
  readonly credentials: PasswordCredentials;
  readonly onClose: () => void;
}

export default function TotpDialog({ credentials, onClose }: TotpDialogProps) {
  const t = useTranslate();
  const [typed, setTyped] = useState('');
  const [problem, setProblem] = useState<string | null>(null);
  const { busy, signIn } = useSignIn((error) =>
    setProblem(authErrorCode(error) === 'INVALID_TOTP' ? t('login.errInvalid2faCode') : authErrorMessage(error)),
  );
  // Authenticators show their codes in two groups.
  const code = typed.replace(/\s/g, '');
  const complete = code.length >= 6;

  const submit = () => {
    if (!complete) return;
    setProblem(null);
    signIn({ ...credentials, totp_code: code });
  };

  return (
    <Dialog
      open
      onClose={onClose}
      onSubmit={submit}
      title={t('login.twofaTitle')}
      footer={
        <>
          <Button look="quiet" onClick={onClose}>
            {t('login.twofaCancel')}
          </Button>
          <Button type="submit" look="primary" busy={busy} disabled={!complete}>
            {busy ? t('login.twofaVerifying') : t('login.twofaVerify')}
          </Button>
        </>
      }
    >
      <p className="f2">{t('login.twofaBody')}</p>
      <div className="form">
        <Field
          label={t('login.twofaCodeLabel')}
          error={problem}
          value={typed}
          onChange={(event) => setTyped(event.currentTarget.value)}
          inputMode="numeric"
          autoComplete="one-time-code"
          placeholder="000 000"
          maxLength={10}
          readOnly={busy}
        />
      </div>
    </Dialog>
  );
}
