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

/** What another tab has changed again meanwhile stays too. */
export function forgetSent(symbol: string, sent: DrawingChanges): void {
  const isSent = (id: string, to: unknown) => JSON.stringify(sent.get(id)?.to) === JSON.stringify(to);
  write(symbol, new Map([...readUnsent(symbol)].filter(([id, { to }]) => !isSent(id, to))));
}
