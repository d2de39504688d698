import { useRef, useState } from 'react';
import { useStore } from 'zustand';
import { readApiError } from '#core/http/readApiError';
import { authStore } from '#core/session/authStore';
import { openSignInPage } from '#core/session/openSignInPage';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Dialog } from '#ui/overlays/Dialog';
import { signInAgain } from './signInAgain';

interface ReauthModalProps {
  readonly open: boolean;
  /** The account's address. */
  readonly email: string;
  readonly onClose: () => void;
  /** The session is fresh: what the service refused can be done now. */
  readonly onSuccess: () => void;
  readonly title?: string;
  readonly desc?: string;
}

/** Lets the user prove that it is still them, without leaving the screen. */
export function ReauthModal(props: ReauthModalProps) {
  // What one user has typed must not stand there for the next.
  const userId = useStore(authStore, ({ user }) => user?.id);
  return <PasswordDialog key={userId} {...props} />;
}

type Problem = 'passwordRequired' | 'wrongPassword' | 'totpError' | 'loginFailed';

function problemOf(error: unknown): Problem {
  const refusal = readApiError(error);
  if (refusal?.status !== 401) return 'loginFailed';
  return refusal.code === 'TOTP_REQUIRED' ? 'totpError' : 'wrongPassword';
}

function PasswordDialog({ open, email, onClose, onSuccess, title, desc }: ReauthModalProps) {
  const t = useTranslate();
  const [password, setPassword] = useState('');
  const [problem, setProblem] = useState<Problem | null>(null);
  const [busy, setBusy] = useState(false);
  const isRunning = useRef(false);
  /** The dialog cannot ask for a second factor; the sign-in page can. */
  const [needsSignInPage, setNeedsSignInPage] = useState(false);

  const submit = async () => {
    if (isRunning.current || needsSignInPage) return;
    setProblem(null);
    if (password.trim() === '') {
      setProblem('passwordRequired');
      return;
    }
    isRunning.current = true;
    setBusy(true);
    try {
      await signInAgain(email, password);
      setPassword('');
      onSuccess();
    } catch (error) {
      const found = problemOf(error);
      setProblem(found);
      if (found === 'totpError') setNeedsSignInPage(true);
    } finally {
      isRunning.current = false;
      setBusy(false);
    }
  };

  const close = () => {
    if (!busy) onClose();
  };
  return (
    <Dialog
      open={open}
      onClose={close}
      onSubmit={submit}
      title={title ?? t('reauthModal.titleDefault')}
      footer={
        <>
          <Button look="quiet" onClick={close} disabled={busy}>
            {t('reauthModal.cancel')}
          </Button>
          {needsSignInPage ? (
            <Button look="primary" onClick={openSignInPage}>
              {t('reauthModal.openLoginPage')}
            </Button>
          ) : (
            <Button type="submit" look="primary" busy={busy} disabled={password.trim() === ''}>
              {t(busy ? 'reauthModal.verifying' : 'reauthModal.relogin')}
            </Button>
          )}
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
          error={problem && t(`reauthModal.${problem}`)}
        />
      </div>
    </Dialog>
  );
}
