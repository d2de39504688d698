/*
 * Checks that midnight UTC reads 07.00 in Jakarta, and as a plain date without a zone.
 */
import { expect, test } from 'vitest';
import { formatChartTime } from './formatChartTime';

test.each([
  ['Asia/Jakarta', '20 Jan, 07.00'],
  [null, '20 Jan 2025'],
])('in the time zone %s a bar says that it begins on %s', (timeZone, text) => {
  expect(formatChartTime(Date.UTC(2025, 0, 20) / 1000, timeZone)).toBe(text);
});
