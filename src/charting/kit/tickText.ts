/*
 * Turns bar times into labels for the time axis, with one `Intl.DateTimeFormat` for each kind of
 * mark, built at its first use and kept as long as the formatter.
 */
import { TickMarkType, type Time } from 'lightweight-charts';
import { localeTag } from '#core/format/localeTag';

const CLOCK: Intl.DateTimeFormatOptions = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' };
const OPTIONS = new Map<TickMarkType, Intl.DateTimeFormatOptions>([
  [TickMarkType.Year, { year: 'numeric' }],
  [TickMarkType.Month, { month: 'short' }],
  [TickMarkType.DayOfMonth, { day: 'numeric' }],
]);

/** Returns a formatter for the time axis. `lightweight-charts` caches its texts until it gets another function. */
export function tickText(timeZone: string | null): (time: Time, kind: TickMarkType) => string {
  const writers = new Map<TickMarkType, Intl.DateTimeFormat>();
  return (time, kind) => {
    // Kinds without an entry, such as times within a day, fall back to the clock.
    const writer =
      writers.get(kind) ??
      new Intl.DateTimeFormat(localeTag(), { ...(OPTIONS.get(kind) ?? CLOCK), timeZone: timeZone ?? 'UTC' });
    writers.set(kind, writer);
    // Bars count in seconds, `Intl` in milliseconds.
    return writer.format(Number(time) * 1000);
  };
}
