/*
 * Races answers against the step limit under fake timers, and moves the clock by itself to imitate
 * a device that slept.
 */
import { expect, test, vi } from 'vitest';
import { pause } from '#base/pause';
import { mustKnow } from './mustKnow';

test.each([
  ['late', 6_000, 0, true],
  ['after more than half a minute', 40_000, 0, false],
  ['after the device has slept', 1_000, 3_600_000, false],
])('whether an answer still counts that comes %s', async (_, afterMs, sleptMs, counts) => {
  vi.useFakeTimers();
  const answer = mustKnow(pause(afterMs).then(() => 'known')).catch(() => null);
  // Fires no timers: the answer still comes after 1,000 ms of timer time, but `Date.now()` is an
  // hour ahead.
  vi.setSystemTime(Date.now() + sleptMs);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await answer).toBe(counts ? 'known' : null);
  vi.useRealTimers();
});
