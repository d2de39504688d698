import { currentPlace, goTo, safeInternalPath } from '#base/address';
import { withTimeLimit } from '#base/withTimeLimit';
import { getCurrentUser, logoutSession } from '#core/api/auth';
import { loginWithPassword } from '#core/http/loginWithPassword';
import { authStore } from '#core/session/authStore';
import { establishSsoCookie } from '#core/session/ssoCookie';
import type { PasswordCredentials, SessionUser } from '#records/auth';

/** Nobody waits longer for an answer; better to say so and let them try again. */
const PATIENCE_MS = 20_000;

async function userOf(token: string): Promise<SessionUser> {
  try {
    return await withTimeLimit(PATIENCE_MS, (signal) => getCurrentUser(token, { signal }));
  } catch (error) {
    // Without its user the session is of no use; the service can forget it.
    logoutSession(token).catch(() => {});
    throw error;
  }
}

/** Signs in and goes on to where the visitor wanted to be. The session begins only once its user is known. */
export async function signInWithPassword(credentials: PasswordCredentials): Promise<void> {
  const { access_token: token } = await withTimeLimit(PATIENCE_MS, (signal) =>
    loginWithPassword(credentials, { signal }),
  );
  if (!token) throw new Error('the service answered a sign-in without a token');
  authStore.getState().setSession(token, await userOf(token));
  establishSsoCookie(token);
  goTo(safeInternalPath(currentPlace().query.get('next')), 'replace');
}
