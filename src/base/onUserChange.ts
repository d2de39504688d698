import { at, isObject, parseJson } from './jsonText';
import { safeGetItem, safeSetItem } from './safeStorage';

const OWNERS_KEY = 'cv.owners';

const listeners: ((id: string) => void)[] = [];
let user: string | null = null;

function notify(listener: (id: string) => void, id: string): void {
  try {
    listener(id);
  } catch (error) {
    // An error in one listener must not stop the others, nor the sign-in.
    console.error('[user] a change of user was not handled:', error);
  }
}

/** Calls the listener with the user's id once it is known, and again after each later sign-in. */
export function whenUserIsKnown(listener: (id: string) => void): void {
  listeners.push(listener);
  if (user !== null) notify(listener, user);
}

/** Called by the session with the id of the signed-in user, or null after the sign-out. */
export function userIs(id: string | null): void {
  if (id === user) return;
  user = id;
  if (id === null) return;
  for (const listener of listeners) notify(listener, id);
}

/**
 * Removes a user's data when another user signs in. Code that keeps such data outside the query cache and outside a
 * store registers a clean-up here. A module that loads later catches up when it registers. Two users in two tabs share
 * the browser's storage, so data that both may write must carry its owner's id, as the copies of stores do.
 */
export function onUserChange(name: string, cleanUp: () => void): void {
  let owner: unknown;
  whenUserIsKnown((id) => {
    const owners = parseJson(safeGetItem(OWNERS_KEY));
    const earlier = [owner, at(owners, name)];
    if (earlier.some((other) => other !== undefined && other !== id)) cleanUp();
    owner = id;
    safeSetItem(OWNERS_KEY, JSON.stringify({ ...(isObject(owners) ? owners : null), [name]: id }));
  });
}
