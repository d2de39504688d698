import { isObject, type JsonObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';

/**
 * Names each user's last sign-out in this browser. A tab that was closed, or at another site, has heard nothing of it
 * and still holds the session of before. Not a time: clocks are put right.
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
