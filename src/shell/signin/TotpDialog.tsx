/*
 * Asks for the second factor and finishes a sign-in that was begun elsewhere. The code is sent
 * with the first factor, either credentials or a partial token, and the kind of first factor
 * decides what a refusal means. With credentials the dialog stays open for another try; a partial
 * token can be used up, and then onClose gets the reason and the sign-in starts again.
 */
import { useState } from 'react';
import { completeTelegram2fa } from '#core/api/auth';
import { readApiError } from '#core/http/readApiError';
import { logIn } from '#core/session/logIn';
import { useTranslate } from '#i18n/useTranslate';
import type { PasswordCredentials } from '#records/auth';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Dialog } from '#ui/overlays/Dialog';
import { authErrorMessage } from './authErrorMessage';
import { useSignIn } from './useSignIn';

/** Proof that the service has accepted already. The code completes it. */
export type FirstFactor =
  | { readonly credentials: PasswordCredentials }
  /** From a sign-in with Google or Telegram. */
  | { readonly partialToken: string };

interface TotpDialogProps {
  readonly first: FirstFactor;
  /** Gets a reason if the sign-in has to start again. */
  readonly onClose: (reason?: string) => void;
}

/** Refusals that end a partial sign-in. It accepts only one code. */
const ENDS_PARTIAL = /^(INVALID_TOTP|LINK_TOKEN_ALREADY_USED|USER_INVALID|PARTIAL_.*)$/;

/**
 * A partial token is completed by a request of its own. Credentials go through the whole login
 * once more, now with the code.
 */
const prove = (first: FirstFactor, totp_code: string) =>
  'partialToken' in first
    ? completeTelegram2fa({ partial_token: first.partialToken, totp_code })
    : logIn({ ...first.credentials, totp_code });

export default function TotpDialog({ first, onClose }: TotpDialogProps) {
  const t = useTranslate();
  const [typed, setTyped] = useState('');
  const [problem, setProblem] = useState<string | null>(null);
  const { busy, signIn } = useSignIn();
  // Authenticators show their codes in two groups.
  const code = typed.replace(/\s/g, '');
  // Counted without spaces: "123 456" gives 6 and may be sent, "123 45" gives 5 and may not.
  const complete = code.length >= 6;

  // With a partial token, INVALID_TOTP closes the dialog with the text for a wrong code, and a
  // code that begins with PARTIAL_ closes it with the one for an expired session. The same
  // INVALID_TOTP after credentials is shown at the field.
  const explain = (error: unknown) => {
    // An error without a code becomes an empty string, which ENDS_PARTIAL doesn't match, so a lost
    // connection keeps the dialog open.
    const refusal = readApiError(error)?.code ?? '';
    const isWrong = refusal === 'INVALID_TOTP';
    if ('partialToken' in first && ENDS_PARTIAL.test(refusal))
      onClose(t(isWrong ? 'login.errInvalid2faCode' : 'login.err2faSessionExpired'));
    else setProblem(isWrong ? t('login.errInvalid2faCode') : authErrorMessage(error));
  };

  const submit = () => {
    // The dialog has its own onSubmit, so the length is checked here as well as on the button.
    if (!complete) return;
    setProblem(null);
    signIn(() => prove(first, code), explain);
  };

  return (
    <Dialog
      open
      onClose={onClose}
      onSubmit={submit}
      title={t('login.twofaTitle')}
      footer={
        <>
          <Button look="quiet" onClick={() => onClose()}>
            {t('ui.cancel')}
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
          autoComplete="one-time-code"
          autoCapitalize="none"
          spellCheck={false}
          placeholder="000 000"
          maxLength={10}
          readOnly={busy}
        />
      </div>
    </Dialog>
  );
}
