// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { everySecond } from './everySecond';

vi.useFakeTimers();
afterEach(() => vi.useRealTimers());

test('a press right after the device wakes up calls the listeners first', () => {
  const look = vi.fn();
  const stop = everySecond(look);
  const press = () => document.body.dispatchEvent(new Event('pointerdown', { bubbles: true }));
  // Contains one tick, at 1000 ms. The press comes 500 ms later, too soon to cause another.
  vi.advanceTimersByTime(1500);
  press();
  expect(look).toHaveBeenCalledTimes(1);

  // Moves the clock without running timers, like a sleep. The first press ticks and renews
  // `tickedAt`, so the second adds nothing.
  vi.setSystemTime(Date.now() + 3_600_000);
  press();
  press();
  expect(look).toHaveBeenCalledTimes(2);

  stop();
  vi.setSystemTime(Date.now() + 3_600_000);
  press();
  expect(look).toHaveBeenCalledTimes(2);
});
