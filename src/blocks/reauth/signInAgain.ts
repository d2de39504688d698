import { beginSession } from '#core/session/beginSession';
import { logIn, PATIENCE_MS } from '#core/session/logIn';
import { rememberUser } from '#core/session/rememberUser';
import type { PasswordCredentials } from '#records/auth';

/** Puts a fresh session in the place of the present one. It fails too when its user has left meanwhile. */
export async function signInAgain(credentials: PasswordCredentials): Promise<void> {
  const isStillWanted = rememberUser();
  const { access_token: token } = await logIn(credentials);
  await beginSession(token, { patienceMs: PATIENCE_MS, isStillWanted });
}
