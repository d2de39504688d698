import { createStore as createVanillaStore, type StateCreator, type StoreApi } from 'zustand/vanilla';
import { isObject, type JsonObject } from './jsonText';
import { whenUserIsKnown } from './onUserChange';
import { safeGetItem, safeRemoveItem, safeSetItem } from './safeStorage';

export type { StoreApi };

interface StoreOptions<State> {
  /** Names its copy in the browser's storage, when it has one. */
  readonly name: string;
  /** Where its copy is kept; without this it lives in memory only. */
  readonly keep?: 'local' | 'session';
  /** A copy of another version is not read. */
  readonly version?: number;
  /** What still counts of a copy of an older version. */
  readonly fromOlder?: (copy: JsonObject) => Partial<State>;
  /** What a copy must be like to be taken over: it may be damaged, or written by somebody else. */
  readonly check?: (copy: JsonObject) => boolean;
  /** The part that is kept; all of it by default (functions are left out by themselves). */
  readonly pick?: (state: State) => Partial<State>;
  /** Belongs to the signed-in user: goes back to its first state when another user signs in. */
  readonly perUser?: boolean;
  /** Each user's copy waits for them while others are signed in. Goes with `perUser`. */
  readonly waitsForOwner?: boolean;
}

interface KeptCopy<State> {
  readonly state: Partial<State>;
  readonly version: number;
  /** The user whose state this is: another one's tab may have written here since. */
  readonly owner?: string;
}

interface Store<State> extends StoreApi<State> {
  /** What this tab would keep, whatever another user's tab has written over it. */
  copyHere(): JsonObject;
  /**
   * Takes over the copy that another tab, or another part of the program, has put into storage, unless it is another
   * user's. Without `choose` that is all of it.
   */
  readCopyAgain(choose?: (copy: Partial<State>) => Partial<State>): void;
}

/** The one way to make a store: Zustand's vanilla store over storage that never throws. */
export function createStore<State extends object>(
  options: StoreOptions<State>,
  create: StateCreator<State>,
): Store<State> {
  const { name, keep, version = 0, fromOlder, check = () => true, pick = (state) => state } = options;
  const { perUser, waitsForOwner } = options;
  const store = createVanillaStore<State>()(create);
  let owner: string | undefined;
  /** Whose copy this tab has last read or written; null when there is none. */
  let copyOwner: string | undefined | null = null;
  /** What it said then. */
  let known = store.getInitialState();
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

  /** A copy that comes from elsewhere may not say yet whose it is. */
  const isOwn = (copy: KeptCopy<State>) => (copy.owner ?? owner) === owner;

  function changedFields(state: State): readonly (readonly [string, unknown])[] {
    const before = new Map<string, unknown>(Object.entries(pick(known)));
    return Object.entries(pick(state)).filter(
      // Most changes leave most fields as they are: only others are worth writing out.
      ([field, value]) => value !== before.get(field) && JSON.stringify(value) !== JSON.stringify(before.get(field)),
    );
  }

  /** What this tab has not changed, another one may have. */
  function writeCopy(state: State): void {
    const changes = changedFields(state);
    // Until something has changed there is nothing to keep, and a copy may still come from elsewhere.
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
      // What could not be stored lives on in memory, and an older copy must not replace it.
      if (!written || !isOwn(written) || changedFields(store.getState()).length > 0) return;
      const fields = choose(written.state);
      known = { ...known, ...fields };
      copyOwner = written.owner;
      store.setState(fields);
    },
  };
}
