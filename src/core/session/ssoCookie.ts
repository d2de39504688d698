import { readJwtSubject } from '#base/jwt';
import { withTimeLimit } from '#base/withTimeLimit';
import { authCookieClear, authCookieSet } from '#core/api/auth';
import { awaitCookieOf, awaitNoCookie, mayCookieStillCome, wasLastToSignIn } from './awaitedCookie';
import { clearDirtyLogoutMarker, setDirtyLogoutMarker } from './dirtyLogout';

/** Includes the time for which a change waits for earlier ones. */
const COOKIE_TIMEOUT_MS = 6000;

/** The last change of the cookie, while it is running or waiting. */
let latest: Promise<void> | null = null;

/**
 * Sends changes of the cookie one after the other. Otherwise a slow answer to an earlier change would undo a later one:
 * aborting a request does not keep its cookie away. A change that is replaced while it waits is not sent.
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

/** Token of the last sign-in on this page. */
let latestToken: string | null = null;

/**
 * To be called after every sign-in. Without the cookie the user is signed in for this tab only, so a failure is only
 * logged.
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
 * The browser continues this request even if we give it up, so that it outlives the page. A late answer may delete the
 * cookie of a user who has signed in meanwhile, who then gets it back.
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

/** True if the cookie is gone for good. */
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

/** True if the cookie is gone. The mark is set first, since the page may be closed before the answer comes. */
export function clearSsoCookie(): Promise<boolean> {
  setDirtyLogoutMarker();
  awaitNoCookie();
  return endCookie();
}

/** Tries again to end the cookie after an earlier sign-out, unless another change is running. */
export function endCookieAgain(): void {
  if (latest === null) endCookie();
}
