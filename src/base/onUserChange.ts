import { at, isObject, parseJson } from './jsonText';
import { safeGetItem, safeSetItem } from './safeStorage';

const OWNERS_KEY = 'cv.owners';

const listeners: ((id: string) => void)[] = [];
let user: string | null = null;

function tell(listener: (id: string) => void, id: string): void {
  try {
    listener(id);
  } catch (error) {
    // What one part fails to tidy up must not keep the others from it, nor the user from signing in.
    console.error('[user] a change of user was not handled:', error);
  }
}

/** Calls back with the user as soon as one is known, and whenever somebody signs in after that. */
export function whenUserIsKnown(listener: (id: string) => void): void {
  listeners.push(listener);
  if (user !== null) tell(listener, user);
}

/** Told by the session: who is signed in, or null when nobody is any more. */
export function userIs(id: string | null): void {
  if (id === user) return;
  user = id;
  if (id === null) return;
  for (const listener of listeners) tell(listener, id);
}

/**
 * What belongs to a user goes with them. Whoever keeps something of a user outside the query cache and outside a store
 * registers a clean-up here, which runs when another user signs in than the one whose things these are. A part of the
 * program that is loaded later catches up when it registers.
 *
 * Two users at once, in two tabs, share one browser's storage: what both may write there has to carry its owner's id,
 * as the copies of stores do.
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
