import { at, isObject, parseJson } from '#base/jsonText';
import { whenUserIsKnown } from '#base/onUserChange';
import { safeGetItem, safeKeys, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';
import { isDrawing } from '#engines/drawings/drawingPoints';
import type { DrawingChanges } from '#engines/drawings/mergeDrawings';
import type { StoredDrawing } from '#records/chart';

const PREFIX = 'chart-drawings-unsent:';
/** Two users may draw on the same pair, in two tabs. */
const prefixOf = (user: string | undefined) => `${PREFIX}${user}:`;
const keyOf = (symbol: string) => prefixOf(authStore.getState().user?.id) + symbol;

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

export function forgetSent(symbol: string, sent: DrawingChanges): void {
  write(symbol, new Map([...readUnsent(symbol)].filter(([id]) => !sent.has(id))));
}

whenUserIsKnown((id) => {
  for (const key of safeKeys()) {
    if (key.startsWith(PREFIX) && !key.startsWith(prefixOf(id))) safeRemoveItem(key);
  }
});
