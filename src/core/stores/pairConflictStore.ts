import { createStore } from '#base/createStore';
import type { PairConflict } from '#core/http/parsePairConflict';

interface PairConflictState {
  readonly open: boolean;
  readonly info: PairConflict | null;
  openConflict(info: PairConflict): void;
  close(): void;
}

/** The dialog that shows who already trades the pair. */
export const pairConflictStore = createStore<PairConflictState>({ name: 'pairConflict', perUser: true }, (set) => ({
  open: false,
  info: null,
  openConflict: (info) => set({ open: true, info }),
  close: () => set({ open: false, info: null }),
}));
