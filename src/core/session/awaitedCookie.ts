import { isObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import type { UnixMs } from '#records/units';

/**
 * The last user to sign in in this browser, null after a sign-out, and the requests for a cookie that may not have
 * succeeded: still running, given up, or sent by a closed page. Each may still set its cookie, and the present one may
 * be older.
 */
interface AwaitedCookie {
  readonly user: string | null;
  readonly asked: readonly UnixMs[];
}

const KEY = 'cv.cookie.awaited';
/** No browser and no service keeps a request open for this long. */
const FORGET_AFTER_MS = 10 * 60 * 1000;

function read(): AwaitedCookie {
  const copy = parseJson(safeGetItem(KEY));
  const { user, asked } = isObject(copy) ? copy : {};
  return {
    user: typeof user === 'string' ? user : null,
    asked: (Array.isArray(asked) ? asked : []).filter((at) => Math.abs(Date.now() - at) < FORGET_AFTER_MS),
  };
}

const write = (awaited: AwaitedCookie) => safeSetItem(KEY, JSON.stringify(awaited));

/**
 * Notes a sign-in and its request for a cookie. Call the returned function once the cookie is set, or if the request
 * was never sent.
 */
export function awaitCookieOf(user: string | null): () => void {
  const now = Date.now();
  write({ user, asked: [...read().asked, now] });
  return () => {
    const awaited = read();
    write({ ...awaited, asked: awaited.asked.filter((at) => at !== now) });
  };
}

/** Notes a sign-out. */
export const awaitNoCookie = () => write({ ...read(), user: null });

/** Whether this user was the last to sign in in this browser, and nobody has signed out since. */
export const wasLastToSignIn = (user: string | null): boolean => read().user === user;

export const mayCookieStillCome = (): boolean => read().asked.length > 0;

/** False while the cookie may belong to a user who signed in before the last one. */
export function isWantedCookie(user: string | null): boolean {
  const awaited = read();
  return awaited.asked.length === 0 || awaited.user === user;
}
