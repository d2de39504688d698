import { isObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import type { UnixMs } from '#records/units';

/**
 * Requests for a cookie that nobody has seen answered: given up, or sent by a page that is gone. Each may still bring its
 * cookie, and sign in silently somebody who has signed out since.
 */
interface SentCookie {
  readonly user: string | null;
  readonly at: UnixMs;
}

const KEY = 'cv.cookie.sent';
/** No browser and no service holds on to a request for that long. */
const FORGET_AFTER_MS = 10 * 60 * 1000;

function read(): readonly SentCookie[] {
  const list = parseJson(safeGetItem(KEY));
  if (!Array.isArray(list)) return [];
  return list
    .filter(isObject)
    .map(({ user, at }) => ({ user: typeof user === 'string' ? user : null, at: Number(at) }))
    .filter(({ at }) => Math.abs(Date.now() - at) < FORGET_AFTER_MS);
}

const write = (list: readonly SentCookie[]) => safeSetItem(KEY, JSON.stringify(list));

/** The answered function is called when the answer is there. */
export function noteCookieSent(user: string | null): () => void {
  const sent: SentCookie = { user, at: Date.now() };
  write([...read(), sent]);
  return () => write(read().filter(({ user, at }) => user !== sent.user || at !== sent.at));
}

/** Those of one user may be left out: it does no harm when their own cookie comes. */
export const mayCookieStillCome = ({ butOf }: { readonly butOf?: string | null } = {}): boolean =>
  read().some(({ user }) => user !== butOf);
