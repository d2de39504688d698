import { oneOfEach } from '#base/oneOfEach';
import { serviceNow } from '#core/http/serviceClock';
import { DEFAULT_TIME_ZONE, isKnownZone, timeZoneStore } from '#core/stores/timeZoneStore';
import type { DayText } from '#records/units';
import { MISSING } from './writeNumber';

/** IANA name of the user's time zone, for every date that is formatted. */
export const getTimeZone = (): string => timeZoneStore.getState().zone;

/** Takes the preference as it is stored, like "Asia/Jakarta (WIB, UTC+7)". */
export function setTimeZone(preference: string | null | undefined): void {
  const name = preference?.trim().split(/\s/)[0] || DEFAULT_TIME_ZONE;
  timeZoneStore.setState({ zone: isKnownZone(name) ? name : 'UTC' });
}

/**
 * Kept for each time zone: creating a formatter takes far longer than using it, and the journal formats the day of
 * every row.
 */
const clockOf = oneOfEach(
  (zone: string) =>
    new Intl.DateTimeFormat('en-US', {
      timeZone: zone,
      hourCycle: 'h23',
      year: 'numeric',
      month: '2-digit',
      day: '2-digit',
      hour: '2-digit',
      minute: '2-digit',
      second: '2-digit',
    }),
);

/** Date and time that a clock in the time zone shows at that moment, written as if it were UTC. */
export function wallClock(instant: Date, zone = getTimeZone()): Date {
  const parts = clockOf(zone).formatToParts(instant);
  const read = (type: Intl.DateTimeFormatPartTypes) => Number(parts.find((part) => part.type === type)?.value);
  return new Date(Date.UTC(read('year'), read('month') - 1, read('day'), read('hour'), read('minute'), read('second')));
}

const isValid = (date: Date) => !Number.isNaN(date.getTime());

/** Minutes east of UTC. */
export function tzOffsetMinutes(instant = new Date()): number {
  if (!isValid(instant)) return -new Date().getTimezoneOffset();
  return Math.round((wallClock(instant).getTime() - instant.getTime()) / 60_000);
}

/** Noon of a day in UTC; null if the day is invalid. */
export function noonOf(day: DayText | null | undefined): Date | null {
  const noon = new Date(/^\d{4}-\d{2}-\d{2}$/.test(day ?? '') ? `${day}T12:00:00Z` : Number.NaN);
  return isValid(noon) ? noon : null;
}

export const tzOffsetForDate = (day: DayText | null | undefined): number => tzOffsetMinutes(noonOf(day) ?? undefined);

/** Calendar day of a moment, in the user's time zone or in UTC. */
export function calendarDayKey(instant: Date, inUtc = false): DayText {
  if (!isValid(instant)) return MISSING;
  return (inUtc ? instant : wallClock(instant)).toISOString().slice(0, 10);
}

interface TimeOfDayOptions {
  readonly inUtc?: boolean;
  readonly withSeconds?: boolean;
}

/** "14:05" in every language, by the user's time zone or in UTC. */
export function timeOfDay(instant: Date, { inUtc = false, withSeconds = false }: TimeOfDayOptions = {}): string {
  if (!isValid(instant)) return MISSING;
  return (inUtc ? instant : wallClock(instant)).toISOString().slice(11, withSeconds ? 19 : 16);
}

/** Today in the user's time zone, or in UTC. */
export const todayInTimeZone = (inUtc = false): DayText => calendarDayKey(new Date(serviceNow()), inUtc);
