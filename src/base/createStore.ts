import { createJSONStorage, persist } from 'zustand/middleware';
import { createStore as createVanillaStore, type StateCreator, type StoreApi } from 'zustand/vanilla';
import { onUserChange } from './onUserChange';
import { safeGetItem, safeRemoveItem, safeSetItem } from './safeStorage';

export type { StoreApi };

interface StoreOptions<State> {
  /** Names the store, and its copy in the browser's storage when it has one. */
  readonly name: string;
  /** Where its copy is kept; without this it lives in memory only. */
  readonly keep?: 'local' | 'session';
  readonly version?: number;
  /** The part that is kept; all of it by default (functions are left out by themselves). */
  readonly pick?: (state: State) => Partial<State>;
  /** Belongs to the signed-in user: goes back to its first state when another user signs in. */
  readonly perUser?: boolean;
}

/** The one way to make a store: Zustand's vanilla store over storage that never throws. */
export function createStore<State extends object>(
  options: StoreOptions<State>,
  create: StateCreator<State>,
): StoreApi<State> {
  const { name, keep, version = 0, pick, perUser } = options;
  const store = keep
    ? createVanillaStore<State>()(
        persist(create, {
          name,
          version,
          partialize: pick ?? ((state) => state),
          storage: createJSONStorage(() => ({
            getItem: (key) => safeGetItem(key, keep),
            setItem: (key, value) => safeSetItem(key, value, keep),
            removeItem: (key) => safeRemoveItem(key, keep),
          })),
        }),
      )
    : createVanillaStore<State>()(create);
  if (perUser) onUserChange(name, () => store.setState(store.getInitialState(), true));
  return store;
}
