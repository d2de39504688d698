import { at, isObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import { isDrawing } from '#engines/drawings/drawingPoints';
import type { DrawingChanges } from '#engines/drawings/mergeDrawings';
import type { StoredDrawing } from '#records/chart';

/** Each user's wait for them, whoever uses the device meanwhile. */
const keyOf = (symbol: string) => `chart-drawings-unsent:${authStore.getState().user?.id}:${symbol}`;

/** Whether the service takes it: a record may also be of a kind that only newer versions know. */
export const isStoredDrawing = (record: unknown): record is StoredDrawing =>
  isObject(record) && typeof record.id === 'string' && typeof record.type === 'string';

/** What this user has changed on a pair, here or in a closed tab, that the service may not have heard of. */
export function readUnsent(symbol: string): DrawingChanges {
  const changes = parseJson(safeGetItem(keyOf(symbol)));
  return new Map(
    Object.entries(isObject(changes) ? changes : {}).flatMap(([id, change]) => {
      const [from, to] = [at(change, 'from'), at(change, 'to')];
      return to === null || isDrawing(to) ? [[id, { from: isStoredDrawing(from) ? from : undefined, to }]] : [];
    }),
  );
}

function write(symbol: string, changes: DrawingChanges): void {
  if (changes.size === 0) safeRemoveItem(keyOf(symbol));
  else safeSetItem(keyOf(symbol), JSON.stringify(Object.fromEntries(changes)));
}

/** Other tabs' changes stay. */
export const keepUnsent = (symbol: string, changes: DrawingChanges): void =>
  write(symbol, new Map([...readUnsent(symbol), ...changes]));

/** The changes that lead elsewhere than those of the second list. */
export const withoutSame = (changes: DrawingChanges, others: DrawingChanges): DrawingChanges =>
  new Map([...changes].filter(([id, { to }]) => JSON.stringify(others.get(id)?.to) !== JSON.stringify(to)));

/** What another tab has changed again meanwhile stays too. */
export const forgetSent = (symbol: string, sent: DrawingChanges): void =>
  write(symbol, withoutSame(readUnsent(symbol), sent));
