import { createListeners } from './createListeners';
import { isRecent } from './isRecent';
import type { Stop } from './Stop';

const SECOND_MS = 1000;
const PRESSES = ['pointerdown', 'keydown'];

const listeners = createListeners();
let ticks: ReturnType<typeof setInterval> | undefined;
let tickedAt = 0;

function tick(): void {
  tickedAt = Date.now();
  listeners.emit();
}

/**
 * Ticks before a press that follows a sleep. Timers stop while the device sleeps, and the user may press something
 * before the next tick.
 */
function tickBeforePress(): void {
  if (!isRecent(tickedAt, 2 * SECOND_MS)) tick();
}

function start(): void {
  tickedAt = Date.now();
  ticks = setInterval(tick, SECOND_MS);
  for (const press of PRESSES) globalThis.addEventListener?.(press, tickBeforePress, { capture: true });
}

function stop(): void {
  clearInterval(ticks);
  ticks = undefined;
  for (const press of PRESSES) globalThis.removeEventListener?.(press, tickBeforePress, { capture: true });
}

/**
 * Calls the listener every second, and before a press that follows a sleep, until the returned function is called.
 * Meant for values that change with time alone: `useSyncExternalStore(everySecond, () => isTooOld(answer))` renders a
 * component again only when the result changes.
 */
export function everySecond(listener: () => void): Stop {
  const leave = listeners.add(listener);
  if (ticks === undefined) start();
  return () => {
    leave();
    if (listeners.isEmpty()) stop();
  };
}
