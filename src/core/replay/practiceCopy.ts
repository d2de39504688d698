import { isObject, type JsonObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import { PRACTICE_KEY, practiceStore } from '#core/stores/practiceStore';
import { PRACTICE_START_BALANCE } from '#engines/practice/practiceAccount';

/** A practice account from storage or from the service, or null if it belongs to another user. */
function ownPractice(copy: unknown): JsonObject | null {
  const userId = authStore.getState().user?.id;
  return isObject(copy) && (copy.owner ?? userId) === userId ? copy : null;
}

/**
 * The stored practice account, or null if the stored one is that of another user, who may be signed in in another tab.
 */
export const readPractice = () => ownPractice(parseJson(safeGetItem(PRACTICE_KEY)));

/**
 * The practice account to send to the service. If another user's tab has overwritten the stored copy, this tab still
 * knows its own results.
 */
export function practiceToTell(): JsonObject | null {
  const stored = readPractice();
  if (stored) return stored;
  const here = practiceStore.copyHere();
  return isUntouched(here) ? null : here;
}

const fieldsOf = (practice: JsonObject | null) => (isObject(practice?.state) ? practice.state : {});

/**
 * Whether the wallet was never traded with. It may still be stored, since settings can be saved before the service has
 * sent the real wallet.
 */
function isUntouched(practice: JsonObject): boolean {
  const { saldo, totalTrade } = fieldsOf(practice);
  return saldo === PRACTICE_START_BALANCE && totalTrade === 0;
}

/** Takes over the practice account from the user's other device, unless the one here was traded with. */
export function bringPractice(copy: unknown): void {
  const practice = ownPractice(copy);
  const here = readPractice();
  if (!practice || (here && !isUntouched(here))) return;
  const { saldo, totalTrade } = fieldsOf(practice);
  const state = { ...fieldsOf(practice), ...fieldsOf(here), saldo, totalTrade };
  safeSetItem(PRACTICE_KEY, JSON.stringify({ ...practice, state, owner: authStore.getState().user?.id }));
  // A running session continues with the wallet that it began with, and reads the other one when it ends.
  if (practiceStore.getState().account === null) practiceStore.readCopyAgain();
}
