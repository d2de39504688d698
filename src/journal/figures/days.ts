import { localeTag } from '#core/format/localeTag';
import { calendarDayKey, noonOf } from '#core/format/timeZone';
import type { DayText } from '#records/units';

export type JournalPeriod = 'daily' | 'weekly' | 'monthly' | 'yearly' | 'all-time';

export const MONTH_ABBREVIATIONS = [
  'Jan',
  'Feb',
  'Mar',
  'Apr',
  'May',
  'Jun',
  'Jul',
  'Aug',
  'Sep',
  'Oct',
  'Nov',
  'Dec',
] as const;

const formats = new Map<string, Intl.DateTimeFormat>();

/** Cached: creating a formatter is slow, and every cell of a calendar formats its day. */
function formatOf(options: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  const name = localeTag() + JSON.stringify(options);
  const format = formats.get(name) ?? new Intl.DateTimeFormat(localeTag(), { ...options, timeZone: 'UTC' });
  formats.set(name, format);
  return format;
}

/** Formats a day in the user's language, such as "Senin, 2 Maret 2026". Invalid days are returned unchanged. */
export function formatDay(day: DayText, options: Intl.DateTimeFormatOptions): string {
  const noon = noonOf(day);
  return noon ? formatOf(options).format(noon) : day;
}

/** "2 Mar", also for a full timestamp */
export const formatShortDate = (time: string): string =>
  formatDay(time.slice(0, 10), { day: 'numeric', month: 'short' });

function addDays(day: DayText, count: number): DayText {
  const noon = noonOf(day);
  if (!noon) return day;
  noon.setUTCDate(noon.getUTCDate() + count);
  return calendarDayKey(noon, true);
}

/** Days of the week that contains `day`, Monday first. */
export function daysOfWeek(day: DayText): readonly DayText[] {
  const sinceMonday = ((noonOf(day)?.getUTCDay() ?? 1) + 6) % 7;
  return Array.from({ length: 7 }, (_, index) => addDays(day, index - sinceMonday));
}

/** Days of the month that contains `day`. */
export function daysOfMonth(day: DayText): readonly DayText[] {
  const month = day.slice(0, 7);
  const last = new Date(Date.UTC(Number(day.slice(0, 4)), Number(day.slice(5, 7)), 0)).getUTCDate();
  return Array.from({ length: last }, (_, index) => `${month}-${String(index + 1).padStart(2, '0')}`);
}

/** Moves a day by `count` periods of the given kind. Months lead to their first day. */
export function stepJournalDate(period: JournalPeriod | 'plan', day: DayText, count: number): DayText {
  const noon = noonOf(day);
  if (!noon || period === 'all-time') return day;
  if (period === 'monthly') noon.setUTCMonth(noon.getUTCMonth() + count, 1);
  else if (period === 'yearly') noon.setUTCFullYear(noon.getUTCFullYear() + count);
  else return addDays(day, period === 'weekly' ? 7 * count : count);
  return calendarDayKey(noon, true);
}
