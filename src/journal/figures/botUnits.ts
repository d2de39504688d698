import type { BotUnit, JournalBotsReport } from '#records/journal';
import { type DayText, toMs, type UnixSeconds } from '#records/units';

export const unitsOf = (report: JournalBotsReport): readonly BotUnit[] => report.bots.flatMap(({ items }) => items);

/** Day and hour by the device's clock, which bot closings go by whatever time zone the user has chosen. */
export function deviceTime(time: UnixSeconds): { readonly day: DayText; readonly hour: number } {
  const date = new Date(toMs(time));
  const parts = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return { day: parts.map((part) => `${part}`.padStart(2, '0')).join('-'), hour: date.getHours() };
}

/** Date and time by the device's clock: "2026-03-01 14:05" */
export function deviceTimeText(time: UnixSeconds): string {
  const { day, hour } = deviceTime(time);
  return `${day} ${[hour, new Date(toMs(time)).getMinutes()].map((part) => `${part}`.padStart(2, '0')).join(':')}`;
}
