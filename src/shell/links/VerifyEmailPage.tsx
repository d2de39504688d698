/*
 * Sends the token from the link once when the page opens and shows how that went. The state starts
 * from whether there is a token, and the answer to the request then settles it. Success also
 * starts the timer that leads to the sign-in page, with a link for those who do not want to wait.
 */
import { useState } from 'react';
import { verifyEmail } from '#core/api/auth';
import { useTranslate } from '#i18n/useTranslate';
import { usePageTitle } from '#shell/usePageTitle';
import { Note } from '#ui/Note';
import { LinkPage } from './LinkPage';
import { useLeaveLater } from './useLeaveLater';
import { useLinkToken } from './useLinkToken';
import { useOnce } from './useOnce';

/**
 * 'incomplete' is final, as no request is made. 'verifying' ends in 'success' or 'error'. The
 * names 'error' and 'incomplete' are also the ends of translation keys, so renaming one needs a
 * change there.
 */
type State = 'incomplete' | 'verifying' | 'success' | 'error';

/** Confirms an email address. The link that was sent to it leads here. */
export default function VerifyEmailPage() {
  const t = useTranslate();
  const [token, forgetToken] = useLinkToken();
  const [state, setState] = useState<State>(token ? 'verifying' : 'incomplete');
  usePageTitle(t('verifyEmail.title'));
  useLeaveLater(state === 'success', 1500);

  useOnce(() => {
    // The state is already 'incomplete' here, so there is nothing to set.
    if (!token) return;
    verifyEmail(token).then(
      () => {
        // Only success removes the token from the tab's storage. After an error it stays, so a
        // reload can try again.
        forgetToken();
        setState('success');
      },
      () => setState('error'),
    );
  });

  return (
    <LinkPage title={t('verifyEmail.title')}>
      {state === 'verifying' && (
        <p className="f2" role="status">
          {t('verifyEmail.verifying')}
        </p>
      )}
      {state === 'success' && (
        <>
          <Note tone="ok" role="status">
            <span className="vh">✓ </span>
            {t('verifyEmail.success')}
          </Note>
          <a className="link" href="/login">
            {t('verifyEmail.notRedirected')}
          </a>
        </>
      )}
      {(state === 'error' || state === 'incomplete') && (
        <>
          <Note tone="warn" role="alert">
            {t(`verifyEmail.${state}`)}
          </Note>
          <a className="btn big" href="/login">
            {t('verifyEmail.toLogin')}
          </a>
        </>
      )}
    </LinkPage>
  );
}
