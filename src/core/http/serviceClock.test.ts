/*
 * Runs the service's clock against a faked device clock, so that delays and clock changes are
 * exact. The known difference is module state that carries over from one `hear` to the next, so
 * the order of the calls matters.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { hearServiceTime, serviceNow } from './serviceClock';

const NOON = Date.UTC(2026, 2, 1, 12);

beforeEach(() => {
  vi.useFakeTimers({ now: NOON });
});
afterEach(() => {
  vi.useRealTimers();
});

/** Receives an answer of a service whose clock is ahead of the device's, after `travelMs` on its way. */
function hear(ahead: number, travelMs: number): void {
  const askedAt = Date.now() - travelMs;
  hearServiceTime(new Response('', { headers: { Date: new Date(askedAt + ahead).toUTCString() } }), askedAt);
}

test('the time of the service runs evenly, however long its answers take, and follows a corrected clock', () => {
  const minutes = 60_000;
  hear(10 * minutes, 0);
  // Even an answer that took 20 minutes only widens the limits around the known difference, so it
  // stays.
  for (const travel of [200, 2500, 900, 20 * minutes]) {
    vi.advanceTimersByTime(700);
    hear(10 * minutes, travel);
    expect(serviceNow() - Date.now()).toBe(10 * minutes);
  }
  vi.setSystemTime(Date.now() + 10 * minutes);
  hear(0, 100);
  // The old ten minutes now exceed the upper limit and are replaced. The new difference can be off
  // by the 100 ms of travel plus the cut-off part of a second.
  expect(Math.abs(serviceNow() - Date.now())).toBeLessThan(1100);
  // Without a `Date` header the known difference stays.
  hearServiceTime(new Response(), Date.now());
  expect(Math.abs(serviceNow() - Date.now())).toBeLessThan(1100);
});
