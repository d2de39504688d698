/*
 * Checks the texts around zones and calendar events: captions and timeframes of the feed, flags of
 * currencies, and the labels of days and times. The calendar tests set both the clock and the
 * user's zone themselves, as a label like "Today" depends on the two together.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { calendarDayLabel, formatCalendarTime } from './calendarDates';
import { currencyCountry, currencyFlag } from './currencyFlags';
import { calendarDayKey, setTimeZone } from './timeZone';
import { cleanFeedCaption, feedTfLabel, normalizeZoneDirection } from './zoneFeed';

// A ruled line cuts the text only if something stands before it, so one at the very start stays,
// as in the second and third rows. A "<" without a closing ">" is no markup.
test.each([
  ['<b>New zone</b>\n✅ BTCUSDT demand\n━━━━━\nJoin us', '✅ BTCUSDT demand'],
  ['<i>━━━</i>\nBTCUSDT', '━━━\nBTCUSDT'],
  ['<b>\n</b>━━━━━━\nBTCUSDT\n━━━ more', '━━━━━━\nBTCUSDT'],
  ['price < 100', 'price < 100'],
  [null, ''],
])('the message in the caption %j is %j', (caption, text) => {
  expect(cleanFeedCaption(caption)).toBe(text);
});

// From 1440 minutes on, the number is given in days: 10080 / 1440 is D7. Codes that are not all
// digits are just put in capitals.
test.each([
  ['240', '4H'],
  ['1440', 'D1'],
  ['10080', 'D7'],
  ['60', '1H'],
  ['15', '15m'],
  ['h4', 'H4'],
  ['d', 'D'],
  ['soon', 'SOON'],
  [null, ''],
])('the timeframe %s is called "%s"', (code, label) => {
  expect(feedTfLabel(code)).toBe(label);
});

test('a zone without a direction counts as a zone to buy in', () => {
  expect(['sell', 'SELL', 'buy', 'x', null].map(normalizeZoneDirection)).toEqual(['SELL', 'SELL', 'BUY', 'BUY', 'BUY']);
});

test('a currency has its flag and country, or a white flag', () => {
  expect(['usd', 'EUR', 'SEK', null].map((each) => `${currencyFlag(each)} ${currencyCountry(each)}`)).toEqual([
    '🇺🇸 US',
    '🇪🇺 EU',
    '🏳️ —',
    '🏳️ —',
  ]);
});

// Fakes the clock without choosing a time; the tests that depend on the day set it themselves.
beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

// 18:00 UTC is already 01:00 on 2 March in Jakarta, hence the different days in the first two
// rows. In the third it is 23:30 on 7 March in New York. Adding 24 hours would lead to 00:30 on
// the 9th, as clocks go forward on the 8th, and "Tomorrow" would be missed.
test.each([
  ['2026-03-01T18:00:00Z', 'Asia/Jakarta', false, { today: '2026-03-02', tomorrow: '2026-03-03' }],
  ['2026-03-01T18:00:00Z', 'Asia/Jakarta', true, { today: '2026-03-01', tomorrow: '2026-03-02' }],
  // Half an hour before midnight, and the next day has only 23 hours.
  ['2026-03-08T04:30:00Z', 'America/New_York', false, { today: '2026-03-07', tomorrow: '2026-03-08' }],
])('at %s in %s (in UTC: %s) the days are %o', (now, zone, inUtc, { today, tomorrow }) => {
  vi.setSystemTime(new Date(now));
  setTimeZone(zone);
  expect([today, tomorrow].map((day) => calendarDayLabel(day, inUtc))).toEqual(['Today', 'Tomorrow']);
  expect(calendarDayLabel('2026-03-09', inUtc)).toContain('9');
});

test("the time of an event is shown in the user's time zone, or in UTC", () => {
  setTimeZone('Asia/Jakarta');
  // The dot matches any separator between hours and minutes, so the pattern holds for "01:30" and
  // "01.30".
  expect(formatCalendarTime('2026-03-01T18:30:00Z')).toMatch(/01.30/);
  expect(formatCalendarTime('2026-03-01T08:30:00Z', true)).toMatch(/08.30/);
});

test('an invalid day or time stays as it is, or is shown as missing', () => {
  expect(calendarDayLabel('2026-03')).toBe('2026-03');
  expect(calendarDayLabel(calendarDayKey(new Date('soon')))).toBe('—');
  expect(formatCalendarTime('soon')).toBe('—');
  expect(formatCalendarTime(null)).toBe('—');
});
