import type { CalendarEvent } from '#records/news';
import type { UnixSeconds } from '#records/units';
import { HOUR } from '#service/prices/timeframes';
import { calendarBetween } from './calendar';

/** An important event has its window from so long before until so long after. */
const WINDOW = { before: 2 * HOUR, after: HOUR / 4 };

/** The important event in whose window a moment lies. */
export const importantNewsAt = (time: UnixSeconds): CalendarEvent | undefined =>
  calendarBetween(time - WINDOW.after, time + WINDOW.before).find(({ impact }) => impact === 'high');
