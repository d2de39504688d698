import { singleFlight } from '#base/singleFlight';
import { authCookieClear, authCookieSet } from '#core/api/auth';
import { clearDirtyLogoutMarker, setDirtyLogoutMarker } from './dirtyLogout';

const CLEAR_TIMEOUT_MS = 6000;

/** The request about the cookie that is under way. The user's last wish counts, whichever answer would come first. */
let outstanding: AbortController | null = null;

async function changeCookie(request: (signal: AbortSignal) => Promise<void>, limitMs?: number): Promise<void> {
  outstanding?.abort();
  const own = new AbortController();
  outstanding = own;
  const timer = limitMs === undefined ? undefined : setTimeout(() => own.abort(), limitMs);
  try {
    await request(own.signal);
    clearDirtyLogoutMarker();
  } finally {
    clearTimeout(timer);
    if (outstanding === own) outstanding = null;
  }
}

/** Called after every sign-in. Without the cookie the user is signed in for this tab only, which is no reason to fail. */
export async function establishSsoCookie(token: string, limitMs?: number): Promise<void> {
  try {
    await changeCookie((signal) => authCookieSet(token, { signal }), limitMs);
  } catch (error) {
    console.warn('[sso] authCookieSet failed (non-fatal):', error);
  }
}

/** Asks for the cookie's end; whoever asks meanwhile shares the answer. */
export const requestCookieClear = singleFlight(() =>
  changeCookie((signal) => authCookieClear({ signal }), CLEAR_TIMEOUT_MS),
);

/** True when the cookie is gone. The mark is set before, since the page may be closed before the answer comes. */
export async function clearSsoCookie(): Promise<boolean> {
  setDirtyLogoutMarker();
  try {
    await requestCookieClear();
    return true;
  } catch (error) {
    console.warn('[sso] authCookieClear gagal — cookie mungkin masih hidup; pasang penanda keluar-kotor:', error);
    return false;
  }
}
