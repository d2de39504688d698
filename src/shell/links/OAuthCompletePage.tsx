/*
 * Finishes the sign-in in one pass when the page opens: it takes the token from the address,
 * clears the query, checks the return with `takeReturn`, begins the session and moves on to the
 * place for `next`. A failure on the way sets `problem`, which replaces the loading text with the
 * message and a link to the sign-in page.
 */
import { useState } from 'react';
import { currentPlace, goTo } from '#base/address';
import { beginSession } from '#core/session/beginSession';
import { takeReturn } from '#core/session/departure';
import { placeAfterSignIn } from '#core/session/placeAfterSignIn';
import { useTranslate } from '#i18n/useTranslate';
import { oidcErrorMessage } from '#shell/signin/oidcErrorMessage';
import { usePageTitle } from '#shell/usePageTitle';
import { Note } from '#ui/Note';
import { LinkPage } from './LinkPage';
import { useOnce } from './useOnce';

const PATIENCE_MS = 6000;

/** End of a sign-in with Google. Begins a session with the token from the address. */
export default function OAuthCompletePage() {
  const t = useTranslate();
  // Null while the sign-in is under way. Nothing resets it, so a message stays until the user
  // leaves.
  const [problem, setProblem] = useState<string | null>(null);
  usePageTitle(t('login.tabLogin'));

  useOnce(async () => {
    // This query is read again for `next` after the address has been cleared.
    const { query } = currentPlace();
    const token = query.get('token') ?? '';
    // Removed before any request, so that neither the history nor a log keeps the token.
    goTo({ query: {} }, 'replace');
    // Stops before `beginSession`, so a return that is not accepted never starts a session, even
    // if it brings a token.
    if (!takeReturn(query.get('next'))) {
      setProblem(oidcErrorMessage('oidc_state_mismatch'));
      return;
    }
    try {
      await beginSession(token, { patienceMs: PATIENCE_MS });
      // Replaces the history entry, so that Back does not lead to this page again.
      goTo(placeAfterSignIn(query.get('next')), 'replace');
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
