import { createStore } from '#base/createStore';
import type { PairConflict } from '#core/http/parsePairConflict';

/** Names those who already trade a pair, for the dialog that says so. Null while it is closed. */
export const pairConflictStore = createStore<{ readonly conflict: PairConflict | null }>(
  { name: 'pairConflict', perUser: true },
  () => ({ conflict: null }),
);
