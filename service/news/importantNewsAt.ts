import { HOUR } from '#base/durations';
import type { CalendarEvent } from '#records/news';
import type { UnixSeconds } from '#records/units';
import { calendarBetween } from './calendar';

/** Seconds before and after an important event that belong to its news window. */
const WINDOW = { before: 2 * HOUR, after: HOUR / 4 };

/** The important event whose news window contains `time`. */
export const importantNewsAt = (time: UnixSeconds): CalendarEvent | undefined =>
  calendarBetween(time - WINDOW.after, time + WINDOW.before).find(({ impact }) => impact === 'high');
