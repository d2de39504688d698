import { readJwtSubject } from '#base/jwt';
import { withTimeLimit } from '#base/withTimeLimit';
import { authCookieClear, authCookieSet } from '#core/api/auth';
import { awaitCookieOf, awaitNoCookie, mayCookieStillCome } from './awaitedCookie';
import { clearDirtyLogoutMarker, setDirtyLogoutMarker } from './dirtyLogout';

/** Waiting included. */
const COOKIE_TIMEOUT_MS = 6000;

/** The last wish about the cookie, while it is under way or waits. */
let latest: Promise<void> | null = null;

/**
 * Wishes go out one after the other, or a slow answer to an earlier one would undo the later: calling a request off
 * does not keep its cookie away. One that is overtaken while it waits is not sent at all.
 */
function changeCookie(request: (signal: AbortSignal) => Promise<void>): Promise<'done' | 'overtaken'> {
  const earlier = latest;
  const change = withTimeLimit(COOKIE_TIMEOUT_MS, async (signal) => {
    await earlier;
    if (latest !== settled) return 'overtaken';
    await request(signal);
    return 'done';
  });
  const forget = () => {
    if (latest === settled) latest = null;
  };
  const settled = change.then(forget, forget);
  latest = settled;
  return change;
}

/**
 * Called after every sign-in. Without the cookie the user is signed in for this tab only, which is no reason to fail.
 */
export async function establishSsoCookie(token: string): Promise<void> {
  const wishedAt = Date.now();
  const isSettled = awaitCookieOf(readJwtSubject(token));
  try {
    const outcome = await changeCookie((signal) => authCookieSet(token, { signal }));
    isSettled();
    if (outcome === 'done') clearDirtyLogoutMarker(wishedAt);
  } catch (error) {
    console.warn('[sso] authCookieSet failed (non-fatal):', error);
  }
}

/** True when the cookie is gone for good. */
async function endCookie(): Promise<boolean> {
  const wishedAt = Date.now();
  try {
    const outcome = await changeCookie((signal) => authCookieClear({ signal }));
    if (outcome === 'overtaken' || mayCookieStillCome()) return false;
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
  awaitNoCookie();
  return endCookie();
}

/** Another try for a sign-out of before, unless somebody's wish is under way. */
export function endCookieAgain(): void {
  if (latest === null) endCookie();
}
