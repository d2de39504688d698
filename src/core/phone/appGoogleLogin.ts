import { goTo, openPage } from '#base/address';
import { buildQuery } from '#base/buildQuery';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { API_ORIGIN } from '#base/settings';
import { exchangeAppCode } from '#core/api/phone';
import { beginSession } from '#core/session/beginSession';
import { noteDeparture } from '#core/session/departure';
import { placeAfterSignIn } from '#core/session/placeAfterSignIn';
import { rememberUser } from '#core/session/rememberUser';
import { createPkcePair } from './createPkcePair';

const VERIFIER_KEY = 'cv_pkce_verifier';
const USER_TIMEOUT_MS = 6000;

/** Opens Google's sign-in, which ends with a link back into the phone application. */
export async function startAppGoogleLogin(next: string): Promise<void> {
  const { verifier, challenge } = await createPkcePair();
  safeSetItem(VERIFIER_KEY, verifier, 'session');
  const query = buildQuery({ next: noteDeparture(next), client: 'app', code_challenge: challenge });
  openPage(`${API_ORIGIN}/api/v1/auth/login/oauth/google${query}`);
}

/** True from the start of a sign-in with Google until a link brings its code, or the user signs in another way. */
export const isGoogleLoginOpen = () => safeGetItem(VERIFIER_KEY, 'session') !== null;

export const endGoogleLogin = () => safeRemoveItem(VERIFIER_KEY, 'session');

/** Second half of the sign-in: exchanges the code of the link for a session. */
export async function exchangeAppOAuthCode(code: string, next: string): Promise<void> {
  const verifier = safeGetItem(VERIFIER_KEY, 'session');
  endGoogleLogin();
  const isStillThere = rememberUser();
  try {
    if (!verifier) throw new Error('this sign-in did not begin here');
    const { access_token: token } = await exchangeAppCode({ code, code_verifier: verifier });
    await beginSession(token, { patienceMs: USER_TIMEOUT_MS, isStillWanted: isStillThere });
    goTo(placeAfterSignIn(next), 'replace');
  } catch (error) {
    console.warn('[phone] the sign-in failed:', error);
    // A user who has signed in another way meanwhile stays where they are.
    if (isStillThere()) goTo('/login?oidc_error=oauth_failed', 'replace');
  }
}
