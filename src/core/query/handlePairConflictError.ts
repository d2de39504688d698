import { parsePairConflict } from '#core/http/parsePairConflict';
import { pairConflictStore } from '#core/stores/pairConflictStore';

/** Opens the dialog when somebody else already trades the pair; false when it is another error. */
export function handlePairConflictError(error: unknown): boolean {
  const conflict = parsePairConflict(error);
  if (conflict) pairConflictStore.getState().openConflict(conflict);
  return conflict !== null;
}
