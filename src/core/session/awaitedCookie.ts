import { isObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import type { UnixMs } from '#records/units';

/**
 * Who signed in or out last in this browser, and the requests for a cookie that nobody has seen succeed: still under
 * way, given up, or sent by a page that is gone. Each may yet bring its cookie, and the one that is there may be an
 * older one.
 */
interface AwaitedCookie {
  readonly user: string | null;
  readonly asked: readonly UnixMs[];
}

const KEY = 'cv.cookie.awaited';
/** No browser and no service holds on to a request for that long. */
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

/** Somebody has signed in. The answered function is called when their cookie is there, or was never asked for. */
export function awaitCookieOf(user: string | null): () => void {
  const now = Date.now();
  write({ user, asked: [...read().asked, now] });
  return () => {
    const awaited = read();
    write({ ...awaited, asked: awaited.asked.filter((at) => at !== now) });
  };
}

/** Somebody has signed out. */
export const awaitNoCookie = () => write({ ...read(), user: null });

/** Whether nobody has signed in or out in this browser since they did. */
export const wasLastToSignIn = (user: string | null): boolean => read().user === user;

export const mayCookieStillCome = (): boolean => read().asked.length > 0;

/** False while the cookie may be that of somebody who signed in before the last one did. */
export function isWantedCookie(user: string | null): boolean {
  const awaited = read();
  return awaited.asked.length === 0 || awaited.user === user;
}
