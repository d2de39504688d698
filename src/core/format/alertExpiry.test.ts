/*
 * Checks that expiry times convert between a zone's clock and epoch seconds in both directions,
 * and which value each mode sends. The zone is shared by all callers, so every test ends by
 * resetting it.
 */
import { afterEach, expect, test } from 'vitest';
import { alertExpiryValue, epochToLocalDateTime, localDateTimeToEpoch } from './alertExpiry';
import { setTimeZone } from './timeZone';

afterEach(() => setTimeZone(null));

test("a time is entered by the clock of the user's time zone", () => {
  setTimeZone('Asia/Jakarta');
  // Jakarta is seven hours ahead of UTC, so 02:30Z reads 09:30 there.
  const at = Date.parse('2025-01-02T02:30Z') / 1000;
  expect(localDateTimeToEpoch('2025-01-02T09:30')).toBe(at);
  expect(epochToLocalDateTime(at)).toBe('2025-01-02T09:30');
});

test.each([
  ['default', '2025-01-02T09:30', null],
  ['never', '2025-01-02T09:30', 0],
  ['at', '2025-13-40T99:99', null],
  ['at', '', null],
] as const)('an expiry of "%s" with “%s” is sent as %s', (mode, at, value) => {
  expect(alertExpiryValue({ mode, at })).toBe(value);
});
