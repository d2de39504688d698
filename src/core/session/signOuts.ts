import { isObject, type JsonObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';

/**
 * A random name for each user's last sign-out in this browser. A tab that was closed, or at another site, has missed it
 * and still holds the old session. It is not a time, since clocks get corrected.
 */
const KEY = 'cv.signOuts';

function read(): JsonObject {
  const signOuts = parseJson(safeGetItem(KEY));
  return isObject(signOuts) ? signOuts : {};
}

export function lastSignOut(user: string): string | null {
  const { [user]: name } = read();
  return typeof name === 'string' ? name : null;
}

export const noteSignOut = (user: string) =>
  safeSetItem(KEY, JSON.stringify({ ...read(), [user]: String(Math.random()) }));
