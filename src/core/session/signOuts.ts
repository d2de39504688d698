import { isObject, type JsonObject, parseJson } from '#base/jsonText';
import type { Stop } from '#base/Stop';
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

/** A text that changes with each sign-out in this browser. */
export const signOutsSoFar = () => safeGetItem(KEY) ?? '';

/** Calls the listener after a sign-out in another tab. */
export function onSignOut(listener: () => void): Stop {
  window.addEventListener('storage', listener);
  return () => window.removeEventListener('storage', listener);
}

export const noteSignOut = (user: string) =>
  safeSetItem(KEY, JSON.stringify({ ...read(), [user]: String(Math.random()) }));
