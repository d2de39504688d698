import { useState } from 'react';
import { currentPlace, goTo, safeInternalPath } from '#base/address';
import { beginSession } from '#core/session/beginSession';
import { isAnothersToken } from '#core/session/isAnothersToken';
import { useTranslate } from '#i18n/useTranslate';
import { usePageTitle } from '#shell/usePageTitle';
import { Note } from '#ui/Note';
import { LinkPage } from './LinkPage';
import { useOnce } from './useOnce';

const PATIENCE_MS = 6000;

/** Where a sign-in with Google ends: the token that it brings becomes a session. */
export default function OAuthCompletePage() {
  const t = useTranslate();
  const [problem, setProblem] = useState<string | null>(null);
  usePageTitle(t('login.tabLogin'));

  useOnce(async () => {
    const { query } = currentPlace();
    const token = query.get('token') ?? '';
    // Before anything is asked: neither the history nor a log may keep the token.
    goTo({ query: {} }, 'replace');
    if (token && isAnothersToken(token)) {
      setProblem(t('login.errSignedInAsOther'));
      return;
    }
    try {
      await beginSession(token, { patienceMs: PATIENCE_MS });
      goTo(safeInternalPath(query.get('next')), 'replace');
    } catch (error) {
      console.warn('[oauth] the sign-in failed:', error);
      setProblem(t('oauthComplete.error'));
    }
  });

  return (
    <LinkPage>
      {problem === null ? (
        <p className="f2" role="status">
          {t('oauthComplete.loading')}
        </p>
      ) : (
        <>
          <Note tone="bad" role="alert">
            {problem}
          </Note>
          <a className="link" href="/login">
            {t('oauthComplete.toLogin')}
          </a>
        </>
      )}
    </LinkPage>
  );
}
