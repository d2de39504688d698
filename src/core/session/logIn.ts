import { withTimeLimit } from '#base/withTimeLimit';
import { loginWithPassword } from '#core/http/loginWithPassword';
import type { AccessToken, PasswordCredentials } from '#records/auth';
import { getRecaptchaToken } from './getRecaptchaToken';

/** After this the user is told that there is no answer, and can try again. */
export const PATIENCE_MS = 20_000;

export async function logIn(credentials: PasswordCredentials): Promise<AccessToken> {
  const recaptcha = await getRecaptchaToken('login');
  return withTimeLimit(PATIENCE_MS, (signal) => loginWithPassword(credentials, { recaptcha, signal }));
}
