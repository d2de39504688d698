import { readJwtSubject } from '#base/jwt';
import { singleFlight } from '#base/singleFlight';
import { withTimeLimit } from '#base/withTimeLimit';
import { isRefused } from '#core/http/apiError';
import { httpFetch } from '#core/http/httpFetch';
import type { AccessToken } from '#records/auth';
import { authStore, tabOwner } from './authStore';
import { isWantedCookie } from './awaitedCookie';
import { hasEndedOnItsWay } from './looksExpired';

const COOKIE_REFRESH_TIMEOUT_MS = 6000;

function requestToken(signal: AbortSignal): Promise<Partial<AccessToken> | null> {
  const headers = { 'Content-Type': 'application/json' };
  return httpFetch('/api/v1/auth/cookie/refresh', { method: 'POST', headers, signal });
}

/** "refused": there is no cookie, or none for this tab. "empty": the service has answered without a token. */
export type CookieToken = { readonly token: string } | 'refused' | 'empty' | 'failed';

/**
 * A new token from the cookie of an earlier sign-in. Calls during a running request share its answer. The cookie
 * belongs to the last user who signed in in this browser, perhaps in another tab, so only this function decides whether
 * its token may be used here. Never fails.
 */
export const tokenFromCookie = singleFlight(async (): Promise<CookieToken> => {
  const before = authStore.getState();
  const askedAt = Date.now();
  try {
    const token = (await withTimeLimit(COOKIE_REFRESH_TIMEOUT_MS, requestToken))?.access_token;
    // After a sign-in or sign-out meanwhile, the answer says nothing about the present session.
    if (authStore.getState() !== before) return 'failed';
    if (!token) return 'empty';
    if (hasEndedOnItsWay(token, askedAt)) return 'failed';
    const user = readJwtSubject(token);
    const owner = tabOwner();
    return (owner === null ? isWantedCookie(user) : user === owner) ? { token } : 'refused';
  } catch (error) {
    return isRefused(error) && authStore.getState() === before ? 'refused' : 'failed';
  }
});
