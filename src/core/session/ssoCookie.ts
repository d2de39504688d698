import { readJwtSubject } from '#base/jwt';
import { withTimeLimit } from '#base/withTimeLimit';
import { authCookieClear, authCookieSet } from '#core/api/auth';
import { clearDirtyLogoutMarker, setDirtyLogoutMarker } from './dirtyLogout';
import { mayCookieStillCome, noteCookieSent } from './sentCookies';

/** Waiting included. */
const COOKIE_TIMEOUT_MS = 6000;

/** The last wish about the cookie, while it is under way or waits. */
let latest: Promise<void> | null = null;

/**
 * Wishes go out one after the other, or a slow answer to an earlier one would undo the later: calling a request off does
 * not keep its cookie away. One that is overtaken while it waits is not sent at all.
 */
function changeCookie(request: (signal: AbortSignal) => Promise<void>): Promise<void> {
  const earlier = latest;
  const change = withTimeLimit(COOKIE_TIMEOUT_MS, async (signal) => {
    await earlier;
    if (latest !== settled) throw new Error('somebody has signed in or out since');
    await request(signal);
  });
  const settled = change
    .catch(() => {})
    .then(() => {
      if (latest === settled) latest = null;
    });
  latest = settled;
  return change;
}

async function sendCookie(token: string, signal: AbortSignal): Promise<void> {
  const answered = noteCookieSent(readJwtSubject(token));
  try {
    await authCookieSet(token, { signal });
    answered();
  } catch (error) {
    if (!signal.aborted) answered();
    throw error;
  }
}

/** Called after every sign-in. Without the cookie the user is signed in for this tab only, which is no reason to fail. */
export async function establishSsoCookie(token: string): Promise<void> {
  const wishedAt = Date.now();
  try {
    await changeCookie((signal) => sendCookie(token, signal));
    if (!mayCookieStillCome({ butOf: readJwtSubject(token) })) clearDirtyLogoutMarker(wishedAt);
  } catch (error) {
    console.warn('[sso] authCookieSet failed (non-fatal):', error);
  }
}

/** True when the cookie is gone for good. */
async function endCookie(): Promise<boolean> {
  const wishedAt = Date.now();
  try {
    await changeCookie((signal) => authCookieClear({ signal }));
    if (mayCookieStillCome()) return false;
    clearDirtyLogoutMarker(wishedAt);
    return true;
  } catch (error) {
    console.warn('[sso] authCookieClear gagal — cookie mungkin masih hidup; pasang penanda keluar-kotor:', error);
    return false;
  }
}

/** True when the cookie is gone. The mark is set before, since the page may be closed before the answer comes. */
export function clearSsoCookie(): Promise<boolean> {
  setDirtyLogoutMarker();
  return endCookie();
}

/** Another try for a sign-out of before, unless somebody's wish is under way. */
export function endCookieAgain(): void {
  if (latest === null) endCookie();
}
