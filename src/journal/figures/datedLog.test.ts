/*
 * Checks how the dates missing from trade times are filled in. A row holds a period, the page's
 * date, the times as logged and the day and hour expected for each time. A second test covers the
 * displayed text, which gains a year only in the log of all time.
 */
import { expect, test } from 'vitest';
import { sampleTrade } from '#records/sampleTrade';
import { datedLog } from './datedLog';
import type { JournalPeriod } from './days';

// The year comes from an upper limit. The week of 2026-12-30 ends at 2027-01-04 00:00, so 01-01
// falls in 2027, while 12-28 has to go back to 2026. For 02-29 seen from 2025-02-01 the search
// passes over 2025, which has no such day, and finds 2024.
test.each<[JournalPeriod, string, string[], (string | undefined)[]]>([
  ['daily', '2026-03-02', ['9:40', '23:59'], ['2026-03-02 9', '2026-03-02 23']],
  [
    'weekly',
    '2026-12-30',
    ['12-28 00:00', '12-31 23:59', '01-01 00:00'],
    ['2026-12-28 0', '2026-12-31 23', '2027-01-01 0'],
  ],
  ['weekly', '2027-01-03', ['12-28 00:00', '01-03 23:59'], ['2026-12-28 0', '2027-01-03 23']],
  ['monthly', '2026-12-01', ['12-31 23:59'], ['2026-12-31 23']],
  ['yearly', '2026-01-01', ['01-01 00:00', '12-31 23:59'], ['2026-01-01 0', '2026-12-31 23']],
  // July is slightly out of order, and the log spans more than a year.
  [
    'all-time',
    '2026-12-24',
    ['10-05 08:00', '12-30 08:00', '07-20 08:00', '07-18 08:00', '12-23 08:00', '12-25 00:01'],
    ['2025-10-05 8', '2025-12-30 8', '2026-07-20 8', '2026-07-18 8', '2026-12-23 8', '2026-12-25 0'],
  ],
  ['all-time', '2025-02-01', ['02-29 10:00', '01-31 10:00'], ['2024-02-29 10', '2025-01-31 10']],
  ['weekly', '2026-12-30', ['', '13-40 10:00', '12-30 99:00'], [undefined, undefined, undefined]],
])('trades in the %s log of %s get their full date wherever their time can be read', (period, date, times, days) => {
  const log = datedLog(
    times.map((time) => ({ ...sampleTrade, time })),
    period,
    date,
  );
  // The check of `closed?.day` turns an unreadable time into a plain undefined instead of the text
  // "undefined undefined".
  expect(log.map(({ closed }) => closed?.day && `${closed.day} ${closed.hour}`)).toEqual(days);
});

test('only the log of all time shows the year', () => {
  const timeIn = (period: JournalPeriod) =>
    datedLog([{ ...sampleTrade, time: '12-30 08:00' }], period, '2026-12-31').map(({ time }) => time);
  expect([timeIn('all-time'), timeIn('yearly')]).toEqual([['2026-12-30 08:00'], ['12-30 08:00']]);
});
