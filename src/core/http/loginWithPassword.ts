import type { AccessToken, PasswordCredentials } from '#records/auth';
import { httpFetch } from './httpFetch';

/** A wrong password is a 401 here: it never touches a session. */
export function loginWithPassword(
  { username, password, totp_code }: PasswordCredentials,
  { signal }: { readonly signal?: AbortSignal } = {},
): Promise<AccessToken> {
  const body = new URLSearchParams({ username, password, ...(totp_code ? { totp_code } : {}) });
  return httpFetch('/api/v1/auth/jwt/login', { method: 'POST', body, ...(signal ? { signal } : {}) });
}
