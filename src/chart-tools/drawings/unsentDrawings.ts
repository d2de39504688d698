import { at, isObject, parseJson } from '#base/jsonText';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import { isDrawing } from '#engines/drawings/drawingPoints';
import type { DrawingChanges } from '#engines/drawings/mergeDrawings';
import type { StoredDrawing } from '#records/chart';

/** Stored by user, so that unsent changes wait for their owner on a shared device. */
const keyOf = (symbol: string) => `chart-drawings-unsent:${authStore.getState().user?.id}:${symbol}`;

/** Whether the service accepts a record. Its type may be one that only newer versions know. */
export const isStoredDrawing = (record: unknown): record is StoredDrawing =>
  isObject(record) && typeof record.id === 'string' && typeof record.type === 'string';

/** This user's changes on a pair, from here or a closed tab, that the service may not have. */
export function readUnsent(symbol: string): DrawingChanges {
  const changes = parseJson(safeGetItem(keyOf(symbol)));
  return new Map(
    Object.entries(isObject(changes) ? changes : {}).flatMap(([id, change]) => {
      const [kept, seen, to] = [at(change, 'from'), at(change, 'seen'), at(change, 'to')];
      const from = isStoredDrawing(kept) ? kept : undefined;
      const wasSeen = seen === null || isStoredDrawing(seen);
      return to === null || isDrawing(to) ? [[id, { from, seen: wasSeen ? seen : (from ?? null), to }]] : [];
    }),
  );
}

function write(symbol: string, changes: DrawingChanges): void {
  if (changes.size === 0) safeRemoveItem(keyOf(symbol));
  else safeSetItem(keyOf(symbol), JSON.stringify(Object.fromEntries(changes)));
}

/** Adds changes to those of other tabs. */
export const keepUnsent = (symbol: string, changes: DrawingChanges): void =>
  write(symbol, new Map([...readUnsent(symbol), ...changes]));

/** Removes sent changes, but not those of drawings that another tab has changed again. */
export function forgetSent(symbol: string, sent: DrawingChanges): void {
  const isSent = (id: string, to: unknown) => JSON.stringify(sent.get(id)?.to) === JSON.stringify(to);
  write(symbol, new Map([...readUnsent(symbol)].filter(([id, { to }]) => !isSent(id, to))));
}
