import { readJwtSubject } from '#base/jwt';
import { withTimeLimit } from '#base/withTimeLimit';
import { authCookieClear, authCookieSet } from '#core/api/auth';
import { awaitCookieOf, awaitNoCookie, mayCookieStillCome, wasLastToSignIn } from './awaitedCookie';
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

/** Who has signed in here last. */
let latestToken: string | null = null;

/**
 * Called after every sign-in. Without the cookie the user is signed in for this tab only, which is no reason to fail.
 */
export async function establishSsoCookie(token: string): Promise<void> {
  latestToken = token;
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

/**
 * The browser goes on with this request whatever we give up, so that it outlives the page. A late answer takes the
 * cookie of somebody who has signed in meanwhile: they get it back.
 */
async function requestEnd(signal: AbortSignal): Promise<void> {
  signal.throwIfAborted();
  const request = authCookieClear();
  const bringBack = () => {
    if (signal.aborted && latestToken && wasLastToSignIn(readJwtSubject(latestToken))) establishSsoCookie(latestToken);
  };
  request.then(bringBack, bringBack);
  const givenUp = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason));
  });
  await Promise.race([request, givenUp]);
}

/** True when the cookie is gone for good. */
async function endCookie(): Promise<boolean> {
  const wishedAt = Date.now();
  try {
    const outcome = await changeCookie(requestEnd);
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
