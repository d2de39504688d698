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
}

interface KeptCopy<State> {
  readonly state: Partial<State>;
  readonly version: number;
  /** The user whose state this is: another one's tab may have written here since. */
  readonly owner?: string;
}

interface Store<State> extends StoreApi<State> {
  /** Takes over the copy that another part of the program has put into storage, unless it is another user's. */
  readCopyAgain(): void;
}

/** The one way to make a store: Zustand's vanilla store over storage that never throws. */
export function createStore<State extends object>(
  { name, keep, version = 0, fromOlder, check = () => true, pick = (state) => state, perUser }: StoreOptions<State>,
  create: StateCreator<State>,
): Store<State> {
  const store = createVanillaStore<State>()(create);
  const textOf = (state: State) => JSON.stringify(pick(state));
  const firstText = textOf(store.getInitialState());
  let owner: string | undefined;
  /** The copy as this tab has last read or written it. Null when there is none, empty when it has to be written anew. */
  let copyText: string | null = null;

  const writeDown = (state: State) => JSON.stringify({ state: pick(state), version, owner });

  function readCopy(): KeptCopy<State> | null {
    try {
      const copy = JSON.parse((keep && safeGetItem(name, keep)) || 'null');
      if (!isObject(copy?.state)) return null;
      const isOlder = (copy.version ?? 0) < version;
      if (isOlder && fromOlder) return { ...copy, state: fromOlder(copy.state), version };
      return copy.version === version && check(copy.state) ? copy : null;
    } catch {
      return null;
    }
  }

  function writeCopy(state: State): void {
    // Until something has changed there is nothing to keep, and a copy may still come from elsewhere.
    if (copyText === null && textOf(state) === firstText) return;
    const text = writeDown(state);
    // What this tab has not changed, another one may have.
    if (text === copyText) return;
    copyText = text;
    safeSetItem(name, text, keep);
  }

  const copy = readCopy();
  if (copy) {
    owner = copy.owner;
    store.setState(copy.state);
    copyText = writeDown(store.getState());
  }
  if (keep) store.subscribe(writeCopy);

  if (perUser) {
    whenUserIsKnown((id) => {
      const isAnothers = owner !== undefined && owner !== id;
      owner = id;
      if (!isAnothers) return;
      const copyNow = readCopy();
      const own = copyNow?.owner === id ? copyNow : null;
      copyText = own ? '' : null;
      if (keep && !own) safeRemoveItem(name, keep);
      store.setState({ ...store.getInitialState(), ...own?.state }, true);
    });
  }
  return {
    ...store,
    readCopyAgain() {
      const written = readCopy();
      if (!written || (written.owner ?? owner) !== owner) return;
      // It may not say yet whose it is.
      copyText = '';
      store.setState(written.state);
    },
  };
}
