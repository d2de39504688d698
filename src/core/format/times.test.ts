/*
 * Checks the wording of ages, waiting times, countdowns and durations against a frozen clock. Most
 * expectations are in Indonesian, the language the tests start in; one test switches to English
 * and back. The rows sit close to the limits between units, where rounding down and rounding to
 * the nearest give different texts.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { switchLanguage } from '#i18n/catalogue';
import { inboxRelativeTime, longAgo, newsRelativeTime, timeAgo, timeUntilShort } from './ages';
import { formatCountdown, formatDurationMinutes } from './durations';

/**
 * Noon on 1 March 2026, in seconds: `Date.UTC` counts months from 0.
 */
const NOW = Date.UTC(2026, 2, 1, 12) / 1000;

beforeEach(() => {
  vi.useFakeTimers({ now: NOW * 1000 });
});

afterEach(() => {
  vi.useRealTimers();
});

// Ages are rounded down, so 59.5 seconds are still 59. A time 30 seconds ahead, as from a clock
// that is slightly off, reads as 0 seconds and not as a negative age.
test.each([
  [NOW + 30, '0 detik lalu', 'baru saja'],
  [NOW - 59.5, '59 detik lalu', 'baru saja'],
  [NOW - 60, '1 menit lalu', '1 mnt lalu'],
  [NOW - 3599, '59 menit lalu', '59 mnt lalu'],
  [NOW - 3600, '1 jam lalu', '1 jam lalu'],
  [NOW - 86_400 * 3, '3 hari lalu', '3 hari lalu'],
  [null, '—', ''],
  [Number.NaN, '—', ''],
])('the time %s reads "%s", and in the news "%s"', (time, ago, news) => {
  expect([timeAgo(time), newsRelativeTime(time)]).toEqual([ago, news]);
});

test('alerts, keys, the inbox and trades show times in the language of the page', async () => {
  // A function, so that the texts are made anew after the switch of language. The age of 90
  // seconds is 1 minute when rounded down, but as a duration of 1.5 minutes it is rounded to 2.
  const ages = () =>
    [90, 2 * 86_400, 15 * 86_400].map((age) => [
      longAgo(NOW - age),
      inboxRelativeTime(new Date((NOW - age) * 1000).toISOString()),
      formatDurationMinutes(age / 60),
    ]);
  expect(ages()).toEqual([
    ['1 menit lalu', '1 mnt', '2m'],
    ['2 hari lalu', '2 hari', '48j'],
    ['2 minggu lalu', '14 Feb', '360j'],
  ]);
  await switchLanguage('en');
  expect(ages()).toEqual([
    ['1m ago', '1m', '2m'],
    ['2d ago', '2d', '48h'],
    ['2w ago', 'Feb 14', '360h'],
  ]);
  // The language is shared, and the tests below expect Indonesian again.
  await switchLanguage('id');
});

test('news with a time of 0 show no age', () => {
  expect(newsRelativeTime(0)).toBe('');
});

test.each([
  ['2026-03-01T12:00:59.900Z', 'sekarang'],
  ['2026-03-01T12:59:59Z', '59 mnt'],
  ['2026-03-02T11:00:00Z', '23 jam'],
  ['2026-03-08T12:00:00Z', '7 hari'],
  ['2026-03-01T12:00:00Z', 'sekarang'],
  ['2026-02-01T12:00:00Z', 'sekarang'],
  ['soon', '—'],
  [null, '—'],
])('the time until %s reads "%s"', (time, text) => {
  expect(timeUntilShort(time)).toBe(text);
});

test('each part of a countdown has two digits, and the hours may have more', () => {
  expect([3661, 59.9, 360_000, 0, -5, Number.NaN].map(formatCountdown)).toEqual([
    '01:01:01',
    '00:00:59',
    '100:00:00',
    '00:00:00',
    '00:00:00',
    '00:00:00',
  ]);
});

// Minutes are rounded before they are split into hours: 119.7 becomes 120 and reads "2j", not "1j
// 60m".
test.each([
  [45.2, '45m'],
  [59.6, '1j'],
  [90, '1j 30m'],
  [119.7, '2j'],
  [120, '2j'],
  [0, '—'],
  [-1, '—'],
  [null, '—'],
])('%s minutes are %s', (minutes, text) => {
  expect(formatDurationMinutes(minutes)).toBe(text);
});
