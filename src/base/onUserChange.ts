import { at, parseJson } from './jsonText';
import { safeGetItem, safeSetItem } from './safeStorage';

/**
 * What belongs to a user goes with them. Whoever keeps something of a user outside the query cache registers a clean-up
 * here; it runs when another user signs in on this device than the one whose things are kept. A part of the program
 * that is loaded later catches up when it registers.
 */
const OWNERS_KEY = 'cv.owners';

const cleanUps = new Map<string, () => void>();
let user: string | null = null;

function handOver(name: string, to: string): void {
  const owners = parseJson(safeGetItem(OWNERS_KEY));
  const owner = at(owners, name);
  if (owner === to) return;
  if (owner !== undefined) cleanUps.get(name)?.();
  safeSetItem(OWNERS_KEY, JSON.stringify({ ...(typeof owners === 'object' ? owners : null), [name]: to }));
}

export function onUserChange(name: string, cleanUp: () => void): void {
  cleanUps.set(name, cleanUp);
  if (user !== null) handOver(name, user);
}

/** Told by the session whenever a user is known: at start-up, at sign-in and after a restore. */
export function userIs(id: string): void {
  if (id === user) return;
  user = id;
  for (const name of cleanUps.keys()) handOver(name, id);
}
