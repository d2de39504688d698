import { withTimeLimit } from '#base/withTimeLimit';
import { getCurrentUser, logoutSession } from '#core/api/auth';
import { authStore } from './authStore';
import { forgetDeparture } from './departure';
import { rememberUser } from './rememberUser';
import { establishSsoCookie } from './ssoCookie';

interface Options {
  readonly patienceMs: number;
  /** False if the sign-in was cancelled, or the user has signed in another way meanwhile. */
  readonly isStillWanted?: () => boolean;
}

/**
 * Signs in with a token that the service has just issued. The session begins once its user is loaded; a token that
 * leads to no session is revoked.
 */
export async function beginSession(
  token: string | undefined,
  { patienceMs, isStillWanted = rememberUser() }: Options,
): Promise<void> {
  if (!token) throw new Error('the service answered a sign-in without a token');
  try {
    const user = await withTimeLimit(patienceMs, (signal) => getCurrentUser(token, { signal }));
    if (!isStillWanted()) throw new Error('nobody wants this sign-in any more');
    authStore.getState().setSession(token, user);
    forgetDeparture();
  } catch (error) {
    logoutSession(token).catch(() => {});
    throw error;
  }
  establishSsoCookie(token);
}
