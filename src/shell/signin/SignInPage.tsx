/*
 * Brings together the form, the sign-ins that return from elsewhere, the code dialog and the
 * password reset. Each attempt goes to signIn as a function, along with a handler for its failure.
 * A failure ends as the one problem shown above the form, except that a demand for a code opens
 * the TOTP dialog with the proof given so far. A silent restore may be running from the start, so
 * an attempt with a token or with the form stops it first.
 */
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { useStore } from 'zustand';
import { lazyScreen } from '#blocks/screens/lazyScreen';
import { isRefused } from '#core/http/apiError';
import { readApiError } from '#core/http/readApiError';
import { authStore } from '#core/session/authStore';
import { forgetDeparture } from '#core/session/departure';
import { logIn } from '#core/session/logIn';
import { useTranslate } from '#i18n/useTranslate';
import { shouldShowIntro } from '#shell/intro/introDone';
import { Opening } from '#shell/Opening';
import { usePageTitle } from '#shell/usePageTitle';
import { Logo } from '#ui/Logo';
import { Note } from '#ui/Note';
import { showRefusal } from '#ui/showRefusal';
import { Tabs } from '#ui/Tabs';
import { authErrorMessage } from './authErrorMessage';
import { CredentialsForm, type Mode, type Typed } from './CredentialsForm';
import { MetaLine } from './MetaLine';
import { OtherWaysIn } from './OtherWaysIn';
import { oidcErrorMessage } from './oidcErrorMessage';
import { register } from './register';
import { SessionDial } from './SessionDial';
import type { FirstFactor } from './TotpDialog';
import { useArrivals } from './useArrivals';
import { useSignIn } from './useSignIn';
import { useSilentRestore } from './useSilentRestore';
import './signInPage.css';

const IntroCarousel = lazyScreen(() => import('#shell/intro/IntroCarousel'), Opening);
const TotpDialog = lazyScreen(
  () => import('./TotpDialog'),
  () => null,
);
const ResetDialog = lazyScreen(
  () => import('./ResetDialog'),
  () => null,
);

/** Every way to sign in. Keeps its state while the address changes between those of the sign-in. */
export function SignInPage() {
  const t = useTranslate();
  const [isIntroOpen, setIsIntroOpen] = useState(shouldShowIntro);
  const [mode, setMode] = useState<Mode>('login');
  const [problem, setProblem] = useState<string | null>(null);
  // Comes with a newcomer and is sent along when that user registers. It survives a change of tab,
  // so going to login and back doesn't lose it.
  const [linkToken, setLinkToken] = useState<string | null>(null);
  // Holds a finished element, so its props stay as they were when the dialog was opened.
  const [dialog, setDialog] = useState<ReactNode>(null);
  const form = useRef<HTMLFormElement>(null);
  const { busy, signIn } = useSignIn();
  const stopRestoring = useSilentRestore();
  const wasEnded = useStore(authStore, ({ endedFor }) => endedFor !== null);
  const isNew = mode === 'register';
  usePageTitle(t(isNew ? 'login.tabRegister' : 'login.tabLogin'));

  // The page that follows begins at its top, and so does this one after a sign-out.
  useLayoutEffect(() => {
    // Runs on mounting and, as the cleanup, on leaving. A layout effect does it before the browser
    // paints, so no jump is seen.
    const toTop = () => window.scrollTo(0, 0);
    toTop();
    return toTop;
  }, []);

  // A message about one mode would mislead in the other, so it goes with the change.
  const changeMode = (next: Mode) => {
    setMode(next);
    setProblem(null);
  };

  // Without a reason, as on cancelling, the old problem is cleared. The noted departure is dropped
  // too, because this sign-in will not be completed.
  const closeCodeDialog = (reason: string | null = null) => {
    setDialog(null);
    setProblem(reason);
    forgetDeparture();
  };

  /** Opens a dialog once its code has loaded. Most sign-ins need none. */
  const open = async (part: typeof TotpDialog | typeof ResetDialog, opened: ReactNode) => {
    // Removes an earlier dialog first, so that it isn't left open during the load.
    setDialog(null);
    await part.load();
    setDialog(opened);
    // Cleared only now: an earlier message stays readable until the dialog is there.
    setProblem(null);
  };

  const askForCode = (first: FirstFactor) => open(TotpDialog, <TotpDialog first={first} onClose={closeCodeDialog} />);

  const openReset = () => {
    // The form is uncontrolled, so the address is taken from the DOM at the moment of the click.
    const email = new FormData(form.current ?? undefined).get('email');
    open(ResetDialog, <ResetDialog email={String(email ?? '')} onClose={() => setDialog(null)} />);
  };

  useArrivals({
    onToken(token) {
      stopRestoring();
      // The token is here already, so the function only wraps it in the shape that a login
      // returns. A refusal of it is explained as an expired session, other failures in the usual
      // way.
      signIn(
        async () => ({ access_token: token }),
        (error) => setProblem(isRefused(error) ? t('login.err2faSessionExpired') : authErrorMessage(error)),
      );
    },
    onPartial: (partialToken) => askForCode({ partialToken }),
    onError: (code) => setProblem(oidcErrorMessage(code)),
    onNewcomer(token) {
      // The user still has to fill in the form. The token waits in the state until submit passes
      // it to register.
      setLinkToken(token);
      changeMode('register');
    },
  });

  const submit = ({ email, password, confirm, referral }: Typed) => {
    // Shows the same problem as a new note, which scrolls into view again.
    flushSync(() => setProblem(null));
    // Checked before anything is stopped or sent, so a typing mistake leaves a running restore
    // alone.
    if (isNew && password !== confirm) {
      setProblem(t('login.errPasswordMismatch'));
      return;
    }
    stopRestoring();
    const credentials = { username: email, password };
    // Set by the callback of register. It tells a failed registration from a failure that came
    // after the account was made; repeating the registration would be wrong in the second case.
    let isRegistered = false;
    signIn(
      () =>
        isNew
          ? register({ email, password, referral, linkToken }, () => {
              isRegistered = true;
            })
          : logIn(credentials),
      async (error) => {
        // The account exists, so the user only has to sign in with it.
        if (isRegistered) setMode('login');
        // A missing code is no failure to report. The dialog gets the same credentials and sends
        // them again with the code, so the user doesn't retype them.
        if (readApiError(error)?.code === 'TOTP_REQUIRED') await askForCode({ credentials });
        else setProblem(authErrorMessage(error));
      },
    );
  };

  // Must stay below the hooks, which React needs in the same order in each render. Arrivals are
  // therefore handled during the intro as well.
  if (isIntroOpen)
    return (
      <IntroCarousel
        onFinish={(choice) => {
          setIsIntroOpen(false);
          // Any other choice leaves the page in login mode, its initial one.
          if (choice === 'daftar') setMode('register');
        }}
      />
    );

  return (
    <main className="lg-page">
      <section className="lg-wrap">
        <div className="lg-brand">
          <Logo size="big" />
        </div>
        <div className="lg-card">
          <div className="lg-head">
            <Tabs
              label={t('login.brandName')}
              tabs={[
                { value: 'login', label: t('login.tabLogin') },
                { value: 'register', label: t('login.tabRegister') },
              ]}
              value={mode}
              onChange={changeMode}
            >
              <h1>{t(isNew ? 'login.titleRegister' : 'login.titleLogin')}</h1>
              <p className="f2">{t(isNew ? 'login.subRegister' : 'login.subLogin')}</p>
              {isNew && linkToken && (
                <Note tone="ok">
                  <span className="vh">✓ </span>
                  {t('login.infoTelegramVerified')}
                </Note>
              )}
              {wasEnded && !isNew && !problem && <Note tone="warn">{t('login.sessionEnded')}</Note>}
              {problem && (
                <Note ref={showRefusal} tone="bad" role="alert">
                  <span className="vh">⚠ </span>
                  {problem}
                </Note>
              )}
            </Tabs>
            {/* A dialog opens above the page. Only the message that its code did not load stands here. */}
            {dialog && <div role="alert">{dialog}</div>}
          </div>
          <CredentialsForm form={form} mode={mode} busy={busy} onSubmit={submit} />
          <OtherWaysIn disabled={busy} />
          <MetaLine mode={mode} onReset={openReset} />
        </div>
        <a className="link" href="/">
          ← {t('login.footBackToHome')}
        </a>
      </section>
      <section className="lg-dial">
        <SessionDial />
      </section>
    </main>
  );
}
