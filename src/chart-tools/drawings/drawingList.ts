import { createStore, type StoreApi } from '#base/createStore';
import type { Drawing } from '#engines/drawings/Drawing';

interface Drawings {
  /** From back to front. */
  readonly drawings: readonly Drawing[];
}

const lists = new Map<string, StoreApi<Drawings>>();

/** What the user has drawn on one pair: one list for all its charts. */
export function drawingList(symbol: string): StoreApi<Drawings> {
  const known = lists.get(symbol);
  if (known) return known;
  const list = createStore<Drawings>({ name: `drawings of ${symbol}` }, () => ({ drawings: [] }));
  lists.set(symbol, list);
  return list;
}
