import { expect, test } from 'vitest';
import { formatChartTime } from './formatChartTime';

const HOUR = 3600;

test.each([
  [4 * HOUR, 'Asia/Jakarta', '20 Jan, 07.00'],
  [24 * HOUR, 'Asia/Jakarta', '20 Jan 2025'],
  [31 * 24 * HOUR, 'America/New_York', '20 Jan 2025'],
])('a bar of %i seconds says when it begins, in %s: %s', (interval, timeZone, text) => {
  expect(formatChartTime(Date.UTC(2025, 0, 20) / 1000, interval, timeZone)).toBe(text);
});
