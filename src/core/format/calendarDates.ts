import { DAY_MS } from '#base/durations';
import type { DayText, IsoTime } from '#records/units';
import { calendarDayKey, getTimeZone, noonOf, todayInTimeZone } from './timeZone';
import { MISSING } from './writeNumber';

/** Heading of a day in the news calendar. */
export function calendarDayLabel(day: DayText, inUtc = false): string {
  const noon = noonOf(day);
  if (!noon) return day;
  const today = todayInTimeZone(inUtc);
  if (day === today) return 'Today';
  // Counts calendar days, since a day on which clocks change does not have 24 hours.
  const dayBefore = calendarDayKey(new Date(noon.getTime() - DAY_MS), true);
  if (dayBefore === today) return 'Tomorrow';
  return noon.toLocaleDateString(undefined, { weekday: 'short', month: 'short', day: 'numeric', timeZone: 'UTC' });
}

export function formatCalendarTime(time: IsoTime | null | undefined, inUtc = false): string {
  const date = new Date(time ?? '');
  if (Number.isNaN(date.getTime())) return MISSING;
  const timeZone = inUtc ? 'UTC' : getTimeZone();
  return date.toLocaleTimeString(undefined, { hour: '2-digit', minute: '2-digit', timeZone });
}
