import { createStore as createVanillaStore, type StateCreator, type StoreApi } from 'zustand/vanilla';
import { isObject } from './jsonText';
import { whenUserIsKnown } from './onUserChange';
import { safeGetItem, safeSetItem } from './safeStorage';

export type { StoreApi };

interface StoreOptions<State> {
  /** Names its copy in the browser's storage, when it has one. */
  readonly name: string;
  /** Where its copy is kept; without this it lives in memory only. */
  readonly keep?: 'local' | 'session';
  /** A copy of another version is not read. */
  readonly version?: number;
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

/** The one way to make a store: Zustand's vanilla store over storage that never throws. */
export function createStore<State extends object>(
  { name, keep, version = 0, pick = (state) => state, perUser }: StoreOptions<State>,
  create: StateCreator<State>,
): StoreApi<State> {
  const store = createVanillaStore<State>()(create);
  let owner: string | undefined;

  function readCopy(): KeptCopy<State> | null {
    try {
      const copy = JSON.parse((keep && safeGetItem(name, keep)) || 'null');
      return isObject(copy?.state) && copy.version === version ? copy : null;
    } catch {
      return null;
    }
  }

  function writeCopy(state: State): void {
    const copy: KeptCopy<State> = { state: pick(state), version, ...(owner === undefined ? {} : { owner }) };
    safeSetItem(name, JSON.stringify(copy), keep);
  }

  const copy = readCopy();
  if (copy) {
    owner = copy.owner;
    store.setState(copy.state);
  }
  if (keep) store.subscribe(writeCopy);

  if (perUser) {
    whenUserIsKnown((id) => {
      const isAnothers = owner !== undefined && owner !== id;
      owner = id;
      if (!isAnothers) return;
      const own = readCopy();
      store.setState({ ...store.getInitialState(), ...(own?.owner === id ? own.state : null) }, true);
    });
  }
  return store;
}
