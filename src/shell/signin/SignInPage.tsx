import { type ComponentType, useRef, useState } from 'react';
import { goTo } from '#base/address';
import { useTranslate } from '#i18n/useTranslate';
import type { PasswordCredentials } from '#records/auth';
import { usePageTitle } from '#shell/usePageTitle';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Form } from '#ui/Form';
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

export function SignInPage() {
  const t = useTranslate();
  const [problem, setProblem] = useState<string | null>(null);
  const [codeStep, setCodeStep] = useState<CodeStep | null>(null);
  const form = useRef<HTMLFormElement>(null);
  usePageTitle(t('login.tabLogin'));
  const stopRestoring = useSilentRestore();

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

  const submit = () => {
    const typed = new FormData(form.current ?? undefined);
    setProblem(null);
    stopRestoring();
    signIn({ username: String(typed.get('email')), password: String(typed.get('password')) });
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
          <div className="lg-head">
            <h1>{t('login.titleLogin')}</h1>
            <p className="f2">{t('login.subLogin')}</p>
            {problem && (
              <Note tone="bad" role="alert">
                <span className="vh">⚠ </span>
                {problem}
              </Note>
            )}
          </div>
          <Form ref={form} className="form" onSubmit={submit}>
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
          </Form>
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
