import { type ComponentType, type FormEvent, useState } from 'react';
import { goTo } from '#base/address';
import { useTranslate } from '#i18n/useTranslate';
import type { PasswordCredentials } from '#records/auth';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Logo } from '#ui/Logo';
import { Note } from '#ui/Note';
import { authErrorCode } from './authErrorCode';
import { authErrorMessage } from './authErrorMessage';
import { SessionDial } from './SessionDial';
import type { TotpDialogProps } from './TotpDialog';
import { useSignIn } from './useSignIn';
import { useSilentRestore } from './useSilentRestore';
import './signInPage.css';

/** The dialog that asks for the second factor, loaded when an account has one, and whose sign-in it completes. */
interface CodeStep {
  readonly Dialog: ComponentType<TotpDialogProps>;
  readonly credentials: PasswordCredentials;
}

const textOf = (form: FormData, name: string) => String(form.get(name) ?? '');

export function SignInPage() {
  const t = useTranslate();
  const [problem, setProblem] = useState<string | null>(null);
  const [codeStep, setCodeStep] = useState<CodeStep | null>(null);
  useSilentRestore();

  const { busy, signIn } = useSignIn(async (error, credentials) => {
    if (authErrorCode(error) !== 'TOTP_REQUIRED') {
      setProblem(authErrorMessage(error));
      return;
    }
    try {
      const { default: Dialog } = await import('./TotpDialog');
      setCodeStep({ Dialog, credentials });
    } catch (failure) {
      setProblem(authErrorMessage(failure));
    }
  });

  const submit = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const form = new FormData(event.currentTarget);
    setProblem(null);
    signIn({ username: textOf(form, 'email'), password: textOf(form, 'password') });
  };

  const leaveCodeStep = () => {
    setCodeStep(null);
    goTo({ change: { partial: null, next: null } }, 'replace');
  };

  return (
    <main className="lg-page">
      <section className="lg-wrap">
        <div className="lg-brand">
          <Logo size="big" />
        </div>
        <div className="lg-card">
          <h1>{t('login.titleLogin')}</h1>
          <p className="f2">{t('login.subLogin')}</p>
          {problem && (
            <Note tone="bad" role="alert">
              <span className="vh">⚠ </span>
              {problem}
            </Note>
          )}
          <form className="form" onSubmit={submit}>
            <Field
              label={t('login.fieldEmail')}
              name="email"
              type="email"
              autoComplete="username"
              placeholder={t('login.fieldEmailPlaceholder')}
              required
              readOnly={busy}
              className={busy ? 'off' : undefined}
            />
            <Field
              label={t('login.fieldPassword')}
              name="password"
              type="password"
              autoComplete="current-password"
              placeholder="••••••••"
              required
              minLength={8}
              readOnly={busy}
              className={busy ? 'off' : undefined}
            />
            <Button type="submit" look="primary" size="big" busy={busy}>
              {busy ? t('login.ctaProcessing') : t('login.tabLogin')}
            </Button>
          </form>
        </div>
        <a className="link" href="/">
          ← {t('login.footBackToHome')}
        </a>
      </section>
      <section className="lg-dial">
        <SessionDial />
      </section>
      {codeStep && <codeStep.Dialog credentials={codeStep.credentials} onClose={leaveCodeStep} />}
    </main>
  );
}
