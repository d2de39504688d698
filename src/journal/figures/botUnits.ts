import { calendarDayKey, timeOfDay } from '#core/format/timeZone';
import type { BotUnit, JournalBotsReport } from '#records/journal';
import { type DayText, toMs, type UnixSeconds } from '#records/units';

export const unitsOf = (report: JournalBotsReport): readonly BotUnit[] => report.bots.flatMap(({ items }) => items);

/** Day and hour of a closing in the user's time zone, by which trades and the service's sums go too. */
export function closingTime(time: UnixSeconds): { readonly day: DayText; readonly hour: number } {
  const date = new Date(toMs(time));
  return { day: calendarDayKey(date), hour: Number(timeOfDay(date).slice(0, 2)) };
}

/** Date and time in the user's time zone: "2026-03-01 14:05" */
export function closingTimeText(time: UnixSeconds): string {
  const date = new Date(toMs(time));
  return `${calendarDayKey(date)} ${timeOfDay(date)}`;
}
