/*
 * Stores drawings by pair and a single replay state in memory, after a light check of their shape.
 */
import { isObject } from '#base/jsonText';
import type { ReplayState, StoredDrawing } from '#records/chart';
import { invalidField } from '#service/invalidValue';
import { pairNamed } from '#service/prices/pairs';

/**
 * Looks at id and type alone; other fields are kept as they came.
 */
const isDrawing = (value: unknown): value is StoredDrawing =>
  isObject(value) && typeof value.id === 'string' && typeof value.type === 'string';

/** A user's drawings on charts, and the state of their replays. Only the client knows what these contain. */
export function createCharts() {
  const drawings = new Map<string, readonly StoredDrawing[]>();
  let replay: ReplayState | null = null;

  return {
    // Reading and saving both take the key from pairNamed, so symbols that it resolves to the same
    // pair share their drawings.
    drawings: (symbol: string): readonly StoredDrawing[] => drawings.get(pairNamed(symbol).symbol) ?? [],
    saveDrawings(symbol: string, wanted: unknown): void {
      // One bad entry refuses the whole list. An empty list is accepted and clears the pair's
      // drawings, since saving replaces what was there.
      if (!Array.isArray(wanted) || !wanted.every(isDrawing)) throw invalidField('drawings', 'Must hold drawings');
      drawings.set(pairNamed(symbol).symbol, wanted);
    },

    replay: () => replay,
    saveReplay(state: ReplayState): void {
      if (!isObject(state)) throw invalidField('state', 'Must be an object');
      replay = state;
    },
  };
}
