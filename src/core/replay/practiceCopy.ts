import { isObject, type JsonObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import { PRACTICE_KEY, paperStore } from '#core/stores/paperStore';
import { PAPER_START_BALANCE } from '#engines/practice/paperAccount';

/** A practice account as it is stored and as it travels, or null when it is another user's. */
function ownPractice(copy: unknown): JsonObject | null {
  const userId = authStore.getState().user?.id;
  return isObject(copy) && (copy.owner ?? userId) === userId ? copy : null;
}

/** Two users may be signed in in two tabs of one browser. */
export const readPractice = () => ownPractice(parseJson(safeGetItem(PRACTICE_KEY)));

/**
 * What the service is told. Where another user's tab has written over the copy, this tab still knows what was won and lost
 * in it.
 */
export function practiceToTell(): JsonObject | null {
  const stored = readPractice();
  if (stored) return stored;
  const here = paperStore.copyHere();
  return isUntouched(here) ? null : here;
}

const fieldsOf = (practice: JsonObject | null) => (isObject(practice?.state) ? practice.state : {});

/** Settings may have been stored before the service could tell of the wallet that they belong to. */
function isUntouched(practice: JsonObject): boolean {
  const { saldo, totalTrade } = fieldsOf(practice);
  return saldo === PAPER_START_BALANCE && totalTrade === 0;
}

/** Takes over the practice account from the user's other device, unless somebody has traded with the one here. */
export function bringPractice(copy: unknown): void {
  const practice = ownPractice(copy);
  const here = readPractice();
  if (!practice || (here && !isUntouched(here))) return;
  const { saldo, totalTrade } = fieldsOf(practice);
  const state = { ...fieldsOf(practice), ...fieldsOf(here), saldo, totalTrade };
  safeSetItem(PRACTICE_KEY, JSON.stringify({ ...practice, state, owner: authStore.getState().user?.id }));
  // A running session goes on with the wallet that it began with, and reads the other one when it ends.
  if (paperStore.getState().akun === null) paperStore.readCopyAgain();
}
