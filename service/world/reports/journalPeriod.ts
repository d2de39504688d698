/*
 * Turns the period, day and time zone of a query into a span of UTC seconds. The day is first
 * handled as if local time were UTC, which lets the UTC methods of Date do the calendar work, and
 * the offset is taken off at the end.
 */
import { DAY } from '#base/durations';
import { type DayText, toMs, toSeconds, type UnixSeconds } from '#records/units';
import { invalidQuery } from '#service/invalidValue';

/** Begins with `from` and ends just before `to`. */
export interface Span {
  readonly from: UnixSeconds;
  readonly to: UnixSeconds;
}

interface Asked {
  readonly period: string;
  readonly date?: DayText;
  readonly tz_offset_min?: string;
}

export const readOffset = (minutes: string | undefined): UnixSeconds => {
  const offset = Number(minutes ?? 0);
  // Text that isn't a number becomes NaN and fails the integer check. The limit is 840 minutes
  // either way.
  if (!Number.isInteger(offset) || Math.abs(offset) > 14 * 60) throw invalidQuery('tz_offset_min', 'No such time zone');
  return offset * 60;
};

/** Span of a period in the time zone that was sent. */
export function journalPeriod({ period, date, tz_offset_min }: Asked, now: UnixSeconds, opened: UnixSeconds): Span {
  // The last 24 hours need no calendar, so the offset isn't even read here. With a date, 24h means
  // that whole day.
  if (period === '24h' && !date) return { from: now - DAY, to: now };
  const offset = readOffset(tz_offset_min);
  const day = date ? Date.parse(`${date}T00:00:00Z`) : toMs(now + offset);
  if (Number.isNaN(day) || !/^(20\d\d-\d\d-\d\d)?$/.test(date ?? '')) throw invalidQuery('date', 'Must be a day');

  const local = new Date(day);
  const [year, month, dayOfMonth] = [local.getUTCFullYear(), local.getUTCMonth(), local.getUTCDate()];
  const span = (from: number, to: number): Span => ({ from: toSeconds(from) - offset, to: toSeconds(to) - offset });
  switch (period) {
    case '24h':
    case 'daily':
      return span(Date.UTC(year, month, dayOfMonth), Date.UTC(year, month, dayOfMonth + 1));
    case 'weekly': {
      // Sunday is 0 in Date and becomes 6 here, Monday becomes 0. For Wednesday 1 July this gives
      // 1 - 2 = -1, which Date.UTC reads as 29 June.
      const monday = dayOfMonth - ((local.getUTCDay() + 6) % 7);
      return span(Date.UTC(year, month, monday), Date.UTC(year, month, monday + 7));
    }
    case 'monthly':
      return span(Date.UTC(year, month), Date.UTC(year, month + 1));
    case 'yearly':
      return span(Date.UTC(year), Date.UTC(year + 1));
    case 'all-time':
      // The end is exclusive, so one second is added to include what happens right now.
      return { from: opened, to: now + 1 };
    default:
      throw invalidQuery('period', 'No such period');
  }
}
