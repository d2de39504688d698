import { createStore } from '#base/createStore';

interface DraftState<Draft> {
  /** What waits to be taken; a screen may look at it without taking it. */
  readonly draft: Draft | null;
  save(draft: Draft): void;
  /** Answers the draft once; after that there is none. */
  consume(): Draft | null;
  clear(): void;
}

/** Hands one record from one part of the page to another, which may not be there yet. */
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
