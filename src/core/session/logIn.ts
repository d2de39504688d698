import { withTimeLimit } from '#base/withTimeLimit';
import { loginWithPassword } from '#core/http/loginWithPassword';
import type { AccessToken, PasswordCredentials } from '#records/auth';
import { getRecaptchaToken } from './getRecaptchaToken';

/** Nobody waits longer for an answer; better to say so and let them try again. */
export const PATIENCE_MS = 20_000;

export async function logIn(credentials: PasswordCredentials): Promise<AccessToken> {
  const recaptcha = await getRecaptchaToken('login');
  return withTimeLimit(PATIENCE_MS, (signal) => loginWithPassword(credentials, { recaptcha, signal }));
}
