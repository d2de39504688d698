import { beginSession } from '#core/session/beginSession';
import { logIn, PATIENCE_MS } from '#core/session/logIn';
import { rememberUser } from '#core/session/rememberUser';
import type { PasswordCredentials } from '#records/auth';

/** Replaces the present session with a fresh one. Fails if the user has signed out meanwhile. */
export async function signInAgain(credentials: PasswordCredentials): Promise<void> {
  const isStillWanted = rememberUser();
  const { access_token: token } = await logIn(credentials);
  await beginSession(token, { patienceMs: PATIENCE_MS, isStillWanted });
}
