import { isObject } from '#base/jsonText';
import type { StoredDrawing } from '#records/chart';
import type { Drawing } from './Drawing';

/** What the user has done to one drawing since the service was told last. */
interface DrawingChange {
  /** As the service had it; none for a new one. */
  readonly from?: StoredDrawing | undefined;
  /** Null when it was deleted. */
  readonly to: Drawing | null;
}

export type DrawingChanges = ReadonlyMap<string, DrawingChange>;

/** Brings changes into a list that may have changed elsewhere too. What nobody here has touched stays as it is. */
export function mergeDrawings(theirs: readonly StoredDrawing[], changes: DrawingChanges): readonly StoredDrawing[] {
  const known = new Set(theirs.map(({ id }) => id));
  const kept = theirs.flatMap((drawing) => {
    const change = changes.get(drawing.id);
    return change ? (change.to ?? []) : drawing;
  });
  return [...kept, ...[...changes].flatMap(([id, { to }]) => (known.has(id) ? [] : (to ?? [])))];
}

/** The service may keep the fields of a record in another order. */
const inOrder = (_: string, value: unknown) =>
  isObject(value) ? Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1))) : value;

const isSame = (a: unknown, b: unknown) => JSON.stringify(a, inOrder) === JSON.stringify(b, inOrder);

/**
 * Of changes from an earlier visit, those that the service has not heard of. Nobody knows whether the last words of a
 * closed page have arrived; a drawing that has changed there since is somebody's newer work.
 */
export const stillUnsent = (theirs: readonly StoredDrawing[], changes: DrawingChanges): DrawingChanges =>
  new Map(
    [...changes].filter(([id, { from }]) =>
      isSame(
        theirs.find((drawing) => drawing.id === id),
        from,
      ),
    ),
  );

/** The changes that lead from one list to another, after earlier ones; the same as before when there are none. */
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
    changes.set(id, { from, to: next.get(id) ?? null });
  }
  return changes;
}
