/*
 * Signs in with a name and password sent as a form, and passes the service's answer on as it
 * comes.
 */
import type { AccessToken, PasswordCredentials } from '#records/auth';
import { httpFetch } from './httpFetch';
import { recaptchaHeaders } from './recaptchaHeaders';

interface Options {
  /** From `getRecaptchaToken('login')`. */
  readonly recaptcha?: string | null;
  readonly signal?: AbortSignal;
}

/** A wrong password is a 401 here, so this never touches the session. */
export function loginWithPassword(
  { username, password, totp_code }: PasswordCredentials,
  { recaptcha = null, signal }: Options = {},
): Promise<AccessToken> {
  // Given such a body, `fetch` sets the form content type itself, so the headers must not name
  // another. An empty second-factor code is left out entirely.
  const body = new URLSearchParams({ username, password, ...(totp_code ? { totp_code } : {}) });
  const headers = recaptchaHeaders(recaptcha);
  return httpFetch('/api/v1/auth/jwt/login', { method: 'POST', body, headers, ...(signal ? { signal } : {}) });
}
