import type { Stop } from './Stop';

const listeners = new Set<() => void>();
let ticks: ReturnType<typeof setInterval> | undefined;

/**
 * Calls the listener once a second, until the answered function is called. For what time alone changes:
 * `useSyncExternalStore(everySecond, () => isTooOld(answer))` draws a component again only when that has changed.
 */
export function everySecond(listener: () => void): Stop {
  listeners.add(listener);
  ticks ??= setInterval(() => {
    for (const listen of listeners) listen();
  }, 1000);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(ticks);
    ticks = undefined;
  };
}
