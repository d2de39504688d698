/*
 * Keeps the functions in a Set, so one that is added twice is called once, and either returned
 * `Stop` removes it.
 */
import type { Stop } from './Stop';

/** A list of functions that are called together. */
export function createListeners<Args extends readonly unknown[]>() {
  const all = new Set<(...args: Args) => void>();
  return {
    emit(...args: Args): void {
      for (const listener of all) listener(...args);
    },
    add(listener: (...args: Args) => void): Stop {
      all.add(listener);
      return () => all.delete(listener);
    },
    isEmpty: () => all.size === 0,
  };
}
