/*
 * Signs the user in again in a dialog, with the password and, once the service asks for it, a
 * two-factor code. A submit gets a new token from `logIn`, hands it to `beginSession` and then
 * calls `onSuccess`. If a step fails, `problemOf` sorts the error into a text that is shown at one
 * of the two fields, and the user can try again. The dialog doesn't close itself after a success,
 * so the caller has to set `open` to false.
 */
import { useRef, useState } from 'react';
import { useStore } from 'zustand';
import { readApiError } from '#core/http/readApiError';
import { authStore } from '#core/session/authStore';
import { beginSession } from '#core/session/beginSession';
import { logIn, PATIENCE_MS } from '#core/session/logIn';
import { rememberUser } from '#core/session/rememberUser';
import { useTranslate } from '#i18n/useTranslate';
import type { PasswordCredentials } from '#records/auth';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Dialog } from '#ui/overlays/Dialog';

interface ReauthModalProps {
  readonly open: boolean;
  /** Email address of the account. */
  readonly email: string;
  readonly onClose: () => void;
  /** Called when the session is fresh, so that the refused action can be repeated. */
  readonly onSuccess: () => void;
  readonly title?: string;
  readonly desc?: string;
}

/** Asks for the password again without leaving the screen. */
export function ReauthModal(props: ReauthModalProps) {
  // Another user gets a new dialog, without the password that was typed in this one.
  const userId = useStore(authStore, ({ user }) => user?.id);
  // When the id changes, React discards the old dialog with all its state and mounts a new one.
  // Opening and closing leave the key alone, so input typed by the same user stays.
  return <PasswordDialog key={userId} {...props} />;
}

type Problem = 'passwordRequired' | 'wrongPassword' | 'totpError' | 'wrongCode' | 'loginFailed';

function problemOf(error: unknown): Problem {
  const refusal = readApiError(error);
  // Only a 401 says something about the password or the code. Another status, or an error that
  // gives no readable refusal, becomes `loginFailed`.
  if (refusal?.status !== 401) return 'loginFailed';
  if (refusal.code === 'INVALID_TOTP') return 'wrongCode';
  // A 401 with any other code, or with none, is taken for a wrong password.
  return refusal.code === 'TOTP_REQUIRED' ? 'totpError' : 'wrongPassword';
}

/** Replaces the present session with a fresh one. Fails if the user has signed out meanwhile. */
async function signInAgain(credentials: PasswordCredentials): Promise<void> {
  // Taken before the first wait, so that it holds the user who asked. Taken after `logIn`, it
  // would miss a sign-out that happened during the request.
  const isStillWanted = rememberUser();
  const { access_token: token } = await logIn(credentials);
  await beginSession(token, { patienceMs: PATIENCE_MS, isStillWanted });
}

function PasswordDialog({ open, email, onClose, onSuccess, title, desc }: ReauthModalProps) {
  const t = useTranslate();
  const [password, setPassword] = useState('');
  const [problem, setProblem] = useState<Problem | null>(null);
  const [busy, setBusy] = useState(false);
  // A ref changes at once, while `busy` only shows after the next render. A second submit in
  // between is stopped by the ref.
  const isRunning = useRef(false);
  /**
   * Two-factor code, null until the service asks for it. It is entered here, because leaving for the sign-in page would
   * lose unsaved input on this one.
   */
  const [code, setCode] = useState<string | null>(null);

  const submit = async () => {
    if (isRunning.current) return;
    setProblem(null);
    // Trimmed only for this check. The password is sent as typed, since spaces may be part of it.
    if (password.trim() === '') {
      setProblem('passwordRequired');
      return;
    }
    isRunning.current = true;
    setBusy(true);
    try {
      // Spaces are taken out of the code, so "123 456" is sent as "123456". Before the service has
      // asked for a code, the request has no such field.
      await signInAgain({ username: email, password, ...(code !== null && { totp_code: code.replace(/\s/g, '') }) });
      // Cleared before `onSuccess`, because the dialog may stay mounted and would show the old
      // password and code when it opens again.
      setPassword('');
      setCode(null);
      onSuccess();
    } catch (error) {
      const found = problemOf(error);
      setProblem(found);
      // An empty string, unlike null, makes the code field appear, and it keeps the submit button
      // disabled until something is typed. After `wrongCode` the typed code stays, so that it can
      // be corrected.
      if (found === 'totpError') setCode('');
    } finally {
      // Reset after a failure too, or else no further try would get past the check at the top.
      isRunning.current = false;
      setBusy(false);
    }
  };

  // Problems with the code are shown at its own field, and the password field shows the others.
  const isAboutCode = problem === 'totpError' || problem === 'wrongCode';
  const close = () => {
    // Closing doesn't stop a running request, which would still call `onSuccess` afterwards. So
    // the dialog stays open until the request has ended.
    if (!busy) onClose();
  };
  return (
    <Dialog
      open={open}
      onClose={close}
      onSubmit={submit}
      title={title ?? t('reauthModal.relogin')}
      footer={
        <>
          <Button look="quiet" onClick={close} disabled={busy}>
            {t('ui.cancel')}
          </Button>
          <Button type="submit" look="primary" busy={busy} disabled={password.trim() === '' || code === ''}>
            {t(busy ? 'reauthModal.verifying' : 'reauthModal.relogin')}
          </Button>
        </>
      }
    >
      <p className="f2">{desc ?? t('reauthModal.descDefault')}</p>
      <div className="form">
        <Field label="Email" type="email" autoComplete="username" value={email} readOnly />
        <Field
          label="Password"
          type="password"
          autoComplete="current-password"
          placeholder={t('reauthModal.passwordPlaceholder')}
          value={password}
          onChange={(event) => setPassword(event.currentTarget.value)}
          readOnly={busy}
          className={busy ? 'off' : undefined}
          error={problem && !isAboutCode && t(`reauthModal.${problem}`)}
        />
        {code !== null && (
          <Field
            label={t('login.twofaCodeLabel')}
            autoFocus
            autoComplete="one-time-code"
            autoCapitalize="none"
            spellCheck={false}
            placeholder="000 000"
            maxLength={10}
            value={code}
            onChange={(event) => setCode(event.currentTarget.value)}
            readOnly={busy}
            hint={t('reauthModal.totpError')}
            error={problem === 'wrongCode' && t('login.errInvalid2faCode')}
          />
        )}
      </div>
    </Dialog>
  );
}
