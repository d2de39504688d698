import { createStore as createVanillaStore, type StateCreator, type StoreApi } from 'zustand/vanilla';
import { isObject, type JsonObject } from './jsonText';
import { whenUserIsKnown } from './onUserChange';
import { safeGetItem, safeRemoveItem, safeSetItem } from './safeStorage';

export type { StoreApi };

interface StoreOptions<State> {
  /** Key of its copy in the browser's storage. */
  readonly name: string;
  /** Where its copy is kept. Without this the store lives in memory only. */
  readonly keep?: 'local' | 'session';
  /** Copies of another version are ignored, unless `fromOlder` can read them. */
  readonly version?: number;
  /** Takes over what is still valid from a copy of an older version. */
  readonly fromOlder?: (copy: JsonObject) => Partial<State>;
  /** Checks a stored copy, which may be damaged or written by other code. */
  readonly check?: (copy: JsonObject) => boolean;
  /** Fields to keep. By default everything but functions. */
  readonly kept?: readonly (keyof State)[];
  /** Belongs to the signed-in user: the store is reset when another user signs in. */
  readonly perUser?: boolean;
  /** Keeps each user's copy while others are signed in. Requires `perUser`. */
  readonly waitsForOwner?: boolean;
}

interface KeptCopy<State> {
  readonly state: Partial<State>;
  readonly version: number;
  /** User whose state this is, since another user's tab may have overwritten the copy. */
  readonly owner?: string;
}

interface Store<State> extends StoreApi<State> {
  /** Copy that this tab would store, even if another user's tab has overwritten the copy. */
  copyHere(): JsonObject;
  /**
   * Reads the copy that another tab or module has stored, unless it belongs to another user. `choose` selects the
   * fields to take over; by default all of them.
   */
  readCopyAgain(choose?: (copy: Partial<State>) => Partial<State>): void;
}

/** Creates every store of the application: a vanilla Zustand store whose storage never throws. */
export function createStore<State extends object>(
  options: StoreOptions<State>,
  create: StateCreator<State>,
): Store<State> {
  const { name, keep, version = 0, fromOlder, check = () => true, kept } = options;
  const { perUser, waitsForOwner } = options;
  const store = createVanillaStore<State>()(create);
  let owner: string | undefined;
  /** Owner of the copy that this tab last read or wrote, undefined if the copy names none. Null without a copy. */
  let copyOwner: string | undefined | null = null;
  /** State in that copy. Fields that differ from it were changed in this tab. */
  let known = store.getInitialState();
  const pick = (state: State): object =>
    kept ? Object.fromEntries(kept.map((field) => [field, state[field]])) : state;
  const key = () => (waitsForOwner ? `${name}:${owner}` : name);

  function readCopy(): KeptCopy<State> | null {
    try {
      const copy = JSON.parse((keep && safeGetItem(key(), keep)) || 'null');
      if (!isObject(copy?.state)) return null;
      const isOlder = (copy.version ?? 0) < version;
      if (isOlder && fromOlder) return { ...copy, state: fromOlder(copy.state), version };
      return copy.version === version && check(copy.state) ? copy : null;
    } catch {
      return null;
    }
  }

  /** A copy written by other code may not name its owner yet. */
  const isOwn = (copy: KeptCopy<State>) => (copy.owner ?? owner) === owner;

  function changedFields(state: State): readonly (readonly [string, unknown])[] {
    const before = new Map<string, unknown>(Object.entries(pick(known)));
    return Object.entries(pick(state)).filter(
      // Most changes leave most fields as they were, so only those with a new value are serialised.
      ([field, value]) => value !== before.get(field) && JSON.stringify(value) !== JSON.stringify(before.get(field)),
    );
  }

  /** Writes only the fields that were changed in this tab, since another tab may have changed the others. */
  function writeCopy(state: State): void {
    const changes = changedFields(state);
    // Before the first change there is nothing to keep, and other code may still write a copy.
    if (changes.length === 0 && (copyOwner === null || copyOwner === owner)) return;
    const copy = readCopy();
    const others = copy && isOwn(copy) ? copy.state : null;
    const fields = { ...pick(state), ...others, ...Object.fromEntries(changes) };
    const isStored = safeSetItem(key(), JSON.stringify({ state: fields, version, owner }), keep);
    if (isStored) [known, copyOwner] = [state, owner];
  }

  function takeOver(state: State, copy: KeptCopy<State> | null): void {
    known = state;
    copyOwner = copy ? copy.owner : null;
    store.setState(state, true);
  }

  const copy = readCopy();
  if (copy) {
    owner = copy.owner;
    takeOver({ ...store.getState(), ...copy.state }, copy);
  }
  if (keep) store.subscribe(writeCopy);

  if (perUser) {
    whenUserIsKnown((id) => {
      const isAnothers = owner !== id && (owner !== undefined || waitsForOwner);
      owner = id;
      if (!isAnothers) return;
      const copyNow = readCopy();
      const own = copyNow?.owner === id ? copyNow : null;
      if (keep && !own) safeRemoveItem(key(), keep);
      takeOver({ ...store.getInitialState(), ...own?.state }, own);
    });
  }
  return {
    ...store,
    copyHere: () => ({ state: pick(store.getState()), version, owner }),
    readCopyAgain(choose = (fields) => fields) {
      const written = readCopy();
      // Changes that could not be stored exist in memory only, and an older copy must not replace them.
      if (!written || !isOwn(written) || changedFields(store.getState()).length > 0) return;
      const fields = choose(written.state);
      known = { ...known, ...fields };
      copyOwner = written.owner;
      store.setState(fields);
    },
  };
}
