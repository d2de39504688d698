/*
 * Checks how the stored preference becomes a time zone, and how offsets, today's date and times of
 * day follow from it. The zone and the service's clock are state that outlives a single test, so
 * each test sets the zone it needs. The device's clock is frozen at a moment when Jakarta and UTC
 * are on different days.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { hearServiceTime } from '#core/http/serviceClock';
import { calendarDayLabel } from './calendarDates';
import { getTimeZone, setTimeZone, timeOfDay, todayInTimeZone, tzOffsetForDate, tzOffsetMinutes } from './timeZone';

beforeEach(() => {
  // This is 00:30 on 2 July in Jakarta. The 400 ms are dropped by `wallClock`, so offsets come out
  // whole only because they are rounded.
  vi.useFakeTimers({ now: new Date('2026-07-01T17:30:00.400Z') });
});

afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['Asia/Jakarta (WIB, UTC+7)', 'Asia/Jakarta'],
  ['  America/New_York', 'America/New_York'],
  ['UTC', 'UTC'],
  ['Mars/Olympus (MTC)', 'UTC'],
  ['', 'Asia/Jakarta'],
  [undefined, 'Asia/Jakarta'],
])('the preference "%s" means %s', (preference, zone) => {
  // Starts from a zone that no row expects, so a preference that is ignored would show.
  setTimeZone('Europe/Berlin');
  setTimeZone(preference);
  expect(getTimeZone()).toBe(zone);
});

// The last three days are no valid dates, so the offset is that of the frozen moment in July:
// -240, where January would give -300.
test.each([
  ['Asia/Jakarta', '2026-01-15', 420],
  ['America/New_York', '2026-01-15', -300],
  ['America/New_York', '2026-07-15', -240],
  ['Asia/Kathmandu', '2026-07-15', 345],
  ['America/New_York', '', -240],
  ['America/New_York', '2026-01', -240],
  ['America/New_York', '2026-13-45', -240],
])('the offset in %s on "%s" is %i minutes', (zone, day, minutes) => {
  setTimeZone(zone);
  expect(tzOffsetForDate(day)).toBe(minutes);
});

test('an invalid time has the offset of the device', () => {
  setTimeZone('Asia/Kathmandu');
  expect(tzOffsetMinutes(new Date('soon'))).toBe(-new Date().getTimezoneOffset());
  expect(tzOffsetMinutes()).toBe(345);
});

test("today begins at midnight in the user's time zone", () => {
  setTimeZone('Asia/Jakarta');
  expect(todayInTimeZone()).toBe('2026-07-02');
  setTimeZone('UTC');
  expect(todayInTimeZone()).toBe('2026-07-01');
});

test("today is the service's day, even if the device's clock is wrong", () => {
  const answerAt = (time: string) => new Response('', { headers: { Date: time } });
  // The service is ten hours behind the device: 14:30 on 1 July in Jakarta, while the device is
  // already at 2 July.
  hearServiceTime(answerAt('Wed, 01 Jul 2026 07:30:00 GMT'), Date.now());
  setTimeZone('Asia/Jakarta');
  expect([todayInTimeZone(), calendarDayLabel('2026-07-01')]).toEqual(['2026-07-01', 'Today']);
  // Sets the service's clock level with the device again, since the difference would carry over
  // into later tests.
  hearServiceTime(answerAt(new Date().toUTCString()), Date.now());
});

test("a time of day is that of the user's time zone, or of UTC", () => {
  setTimeZone('Asia/Jakarta');
  const now = new Date();
  expect([timeOfDay(now), timeOfDay(now, { withSeconds: true }), timeOfDay(now, { inUtc: true })]).toEqual([
    '00:30',
    '00:30:00',
    '17:30',
  ]);
  expect(timeOfDay(new Date('soon'))).toBe('—');
});
