import { withTimeLimit } from '#base/withTimeLimit';
import { loginWithPassword } from '#core/http/loginWithPassword';
import { beginSession } from '#core/session/beginSession';
import { getRecaptchaToken } from '#core/session/getRecaptchaToken';
import { rememberUser } from '#core/session/rememberUser';

const PATIENCE_MS = 20_000;

/** Puts a fresh session in the place of the present one. It fails too when its user has left meanwhile. */
export async function signInAgain(username: string, password: string): Promise<void> {
  const isStillWanted = rememberUser();
  const recaptcha = await getRecaptchaToken('login');
  const { access_token: token } = await withTimeLimit(PATIENCE_MS, (signal) =>
    loginWithPassword({ username, password }, { recaptcha, signal }),
  );
  await beginSession(token, { patienceMs: PATIENCE_MS, isStillWanted });
}
