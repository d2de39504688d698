import { createStore } from '#base/createStore';

interface DraftState<Draft> {
  /** The record that waits to be taken. A screen may read it without taking it. */
  readonly draft: Draft | null;
  save(draft: Draft): void;
  /** Returns the draft once, and removes it. */
  consume(): Draft | null;
  clear(): void;
}

/** Hands a record from one part of the page to another, which may not be mounted yet. */
export const createDraftStore = <Draft extends object>(name: string) =>
  createStore<DraftState<Draft>>({ name, perUser: true }, (set, get) => ({
    draft: null,
    save: (draft) => set({ draft }),
    consume() {
      const { draft } = get();
      if (draft) set({ draft: null });
      return draft;
    },
    clear: () => set({ draft: null }),
  }));
