/*
 * Checks the bounds of each kind of period for a reader seven hours ahead of UTC, at a moment when
 * the local date is already one day further than the UTC date.
 */
import { expect, test } from 'vitest';
import { toMs, toSeconds } from '#records/units';
import { journalPeriod } from './journalPeriod';

/** Wednesday, 00:30 on 1 July in Jakarta. */
const NOW = toSeconds(Date.UTC(2026, 5, 30, 17, 30));
const OPENED = toSeconds(Date.UTC(2026, 1, 3));

// Midnight in Jakarta is 17:00 UTC on the day before. 28 June 2026 is a Sunday, so its week began
// on Monday the 22nd. For all time the date has no effect.
test.each([
  ['daily', undefined, '2026-06-30T17:00', '2026-07-01T17:00'],
  ['daily', '2026-06-30', '2026-06-29T17:00', '2026-06-30T17:00'],
  ['weekly', undefined, '2026-06-28T17:00', '2026-07-05T17:00'],
  ['weekly', '2026-06-28', '2026-06-21T17:00', '2026-06-28T17:00'],
  ['monthly', '2026-12-31', '2026-11-30T17:00', '2026-12-31T17:00'],
  ['yearly', '2026-01-01', '2025-12-31T17:00', '2026-12-31T17:00'],
  ['all-time', '2026-07-01', '2026-02-03T00:00', '2026-06-30T17:30'],
  ['24h', undefined, '2026-06-29T17:30', '2026-06-30T17:30'],
])('%s of %s in Jakarta is from %s until %s', (period, date, from, to) => {
  const span = journalPeriod({ period, tz_offset_min: '420', ...(date && { date }) }, NOW, OPENED);
  const text = (time: number) => new Date(toMs(time)).toISOString().slice(0, 16);
  expect([text(span.from), text(span.to)]).toEqual([from, to]);
});
