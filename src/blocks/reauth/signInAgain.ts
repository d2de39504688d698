import { withTimeLimit } from '#base/withTimeLimit';
import { getCurrentUser } from '#core/api/auth';
import { loginWithPassword } from '#core/http/loginWithPassword';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import { establishSsoCookie } from '#core/session/ssoCookie';

const PATIENCE_MS = 20_000;

/** Puts a fresh session in the place of the present one. False when its user has left meanwhile. */
export async function signInAgain(email: string, password: string): Promise<boolean> {
  const isStillThere = rememberUser();
  const { access_token: token } = await withTimeLimit(PATIENCE_MS, (signal) =>
    loginWithPassword({ username: email, password }, { signal }),
  );
  const user = await withTimeLimit(PATIENCE_MS, (signal) => getCurrentUser(token, { signal }));
  if (!isStillThere()) return false;
  authStore.getState().setSession(token, user);
  // The cookie would else bring back the older sign-in with the next renewal.
  establishSsoCookie(token);
  return true;
}
