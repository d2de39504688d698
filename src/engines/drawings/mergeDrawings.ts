import { isObject } from '#base/jsonText';
import type { StoredDrawing } from '#records/chart';
import type { Drawing } from './Drawing';

/** The user's changes to one drawing that the service doesn't have yet. */
interface DrawingChange {
  /** The service's record before the change; undefined for a new drawing. */
  readonly from?: StoredDrawing | undefined;
  /** The drawing that the user saw and changed; null if there was none. Another tab may have sent it since. */
  readonly seen: StoredDrawing | null;
  /** Null if the drawing was deleted. */
  readonly to: Drawing | null;
}

export type DrawingChanges = ReadonlyMap<string, DrawingChange>;

/**
 * Applies the user's changes to the service's list, which may have changed elsewhere. All other drawings stay as they
 * are.
 */
export function mergeDrawings(theirs: readonly StoredDrawing[], changes: DrawingChanges): readonly StoredDrawing[] {
  const known = new Set(theirs.map(({ id }) => id));
  const kept = theirs.flatMap((drawing) => {
    const change = changes.get(drawing.id);
    return change ? (change.to ?? []) : drawing;
  });
  return [...kept, ...[...changes].flatMap(([id, { to }]) => (known.has(id) ? [] : (to ?? [])))];
}

/** Sorts the fields of records, because the service may return them in another order. */
const inOrder = (_: string, value: unknown) =>
  isObject(value) ? Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1))) : value;

const isSame = (a: unknown, b: unknown) => JSON.stringify(a, inOrder) === JSON.stringify(b, inOrder);

/**
 * Changes from an earlier visit that the service doesn't have. A closed page can't know whether its last request
 * arrived. If the service's record has changed since, it is newer work and the old change is dropped.
 */
export const stillUnsent = (theirs: readonly StoredDrawing[], changes: DrawingChanges): DrawingChanges =>
  new Map(
    [...changes].filter(([id, { from = null, seen }]) => {
      const now = theirs.find((drawing) => drawing.id === id) ?? null;
      return isSame(now, from) || isSame(now, seen);
    }),
  );

/** Adds the changes from one list to another to `earlier`. Returns `earlier` itself if there are none. */
export function changesBetween(
  before: readonly Drawing[],
  after: readonly Drawing[],
  earlier: DrawingChanges,
  theirs: readonly StoredDrawing[],
): DrawingChanges {
  const known = new Set(before);
  const next = new Map(after.map((drawing) => [drawing.id, drawing]));
  const changed = [...after.filter((drawing) => !known.has(drawing)), ...before.filter(({ id }) => !next.has(id))];
  if (changed.length === 0) return earlier;
  const changes = new Map(earlier);
  for (const { id } of changed) {
    const from = earlier.has(id) ? earlier.get(id)?.from : theirs.find((drawing) => drawing.id === id);
    const seen = before.find((drawing) => drawing.id === id) ?? null;
    changes.set(id, { from, seen, to: next.get(id) ?? null });
  }
  return changes;
}
