import { readJwtSubject } from '#base/jwt';
import { singleFlight } from '#base/singleFlight';
import { withTimeLimit } from '#base/withTimeLimit';
import { authStore } from '#core/session/authStore';
import type { AccessToken } from '#records/auth';
import { isApiError } from './apiError';
import { httpFetch } from './httpFetch';

const COOKIE_REFRESH_TIMEOUT_MS = 6000;

function requestToken(signal: AbortSignal): Promise<Partial<AccessToken> | null> {
  const headers = { 'Content-Type': 'application/json' };
  return httpFetch('/api/v1/auth/cookie/refresh', { method: 'POST', headers, signal });
}

/**
 * Renews the session's token by its cookie, once for all who ask meanwhile. Never fails: the session is either renewed,
 * by this or by somebody faster, or left as it is, or dead, so that the user has to sign in again.
 */
export const refreshTokenFromCookie = singleFlight(async (): Promise<'renewed' | 'failed' | 'dead'> => {
  const before = authStore.getState().accessToken;
  try {
    const token = (await withTimeLimit(COOKIE_REFRESH_TIMEOUT_MS, requestToken))?.access_token;
    if (!token) return 'failed';
    const { accessToken, user, setSession } = authStore.getState();
    if (!user) return 'dead';
    if (accessToken !== before) return 'renewed';
    // The cookie belongs to whoever signed in last in this browser, perhaps in another tab.
    if (readJwtSubject(token) !== user.id) return 'dead';
    setSession(token, user);
    return 'renewed';
  } catch (error) {
    return isApiError(error) && error.status === 401 ? 'dead' : 'failed';
  }
});
