import { parseJson } from '#base/jsonText';
import { whenUserIsKnown } from '#base/onUserChange';
import { safeGetItem, safeKeys, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import type { Drawing } from '#engines/drawings/Drawing';
import { isDrawing } from '#engines/drawings/drawingPoints';

const PREFIX = 'chart-drawings:';
const OWNER_KEY = 'chart-drawings.owner';

/** This tab's copy of a pair's drawings, without damaged records. */
export function loadSessionDrawings(symbol: string): readonly Drawing[] {
  const stored = parseJson(safeGetItem(PREFIX + symbol, 'session'));
  return Array.isArray(stored) ? stored.filter(isDrawing) : [];
}

export function saveSessionDrawings(symbol: string, drawings: readonly Drawing[]): void {
  safeSetItem(PREFIX + symbol, JSON.stringify(drawings), 'session');
}

const keys = () => safeKeys('session').filter((key) => key.startsWith(PREFIX));

/** All copies of this tab as they are stored, by symbol. Ends at the first one that can't be read. */
export function readAllSessionDrawings(): ReadonlyMap<string, readonly unknown[]> {
  const lists = new Map<string, readonly unknown[]>();
  for (const key of keys()) {
    const text = safeGetItem(key, 'session');
    const list = parseJson(text);
    if (text && list === undefined) break;
    if (Array.isArray(list)) lists.set(key.slice(PREFIX.length), list);
  }
  return lists;
}

whenUserIsKnown((id) => {
  const owner = safeGetItem(OWNER_KEY, 'session');
  if (owner === id) return;
  if (owner !== null) for (const key of keys()) safeRemoveItem(key, 'session');
  safeSetItem(OWNER_KEY, id, 'session');
});
