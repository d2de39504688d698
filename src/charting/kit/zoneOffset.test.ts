/*
 * Checks zone offsets against known clocks, in seconds: 5.5 hours has to come out as 19800.
 */
import { expect, test } from 'vitest';
import { zoneOffset } from './zoneOffset';

const HOUR = 3600;

// The pairs for Berlin and New York lie a minute apart, across a clock change.
test.each([
  ['Asia/Jakarta', '2026-05-14T07:30:00Z', 7],
  ['Asia/Kolkata', '2026-05-14T07:30:00Z', 5.5],
  ['Europe/Berlin', '2026-03-29T00:59:00Z', 1],
  ['Europe/Berlin', '2026-03-29T01:00:00Z', 2],
  ['America/New_York', '2026-11-01T05:59:00Z', -4],
  ['America/New_York', '2026-11-01T06:00:00Z', -5],
  ['UTC', '1969-12-31T23:00:00Z', 0],
])('in %s the clocks at %s are %d hours ahead of UTC', (zone, time, hours) => {
  expect(zoneOffset(zone)(Date.parse(time) / 1000)).toBe(hours * HOUR);
});
