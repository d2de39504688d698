import { isObject, type JsonObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import { PRACTICE_KEY, paperStore } from '#core/stores/paperStore';

/** A practice account as it is stored and as it travels, or null when it is another user's. */
function ownPractice(copy: unknown): JsonObject | null {
  const userId = authStore.getState().user?.id;
  return isObject(copy) && (copy.owner ?? userId) === userId ? copy : null;
}

/** Two users may be signed in in two tabs of one browser. */
export const readPractice = () => ownPractice(parseJson(safeGetItem(PRACTICE_KEY)));

/** Takes over the practice account from the user's other device, unless there is one here already. */
export function bringPractice(copy: unknown): void {
  const practice = ownPractice(copy);
  if (!practice || readPractice()) return;
  safeSetItem(PRACTICE_KEY, JSON.stringify({ ...practice, owner: authStore.getState().user?.id }));
  // A running session goes on with the wallet that it began with, and reads the other one when it ends.
  if (paperStore.getState().akun === null) paperStore.readCopyAgain();
}
