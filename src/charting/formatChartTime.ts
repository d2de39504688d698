import { localeTag } from '#core/format/localeTag';
import type { UnixSeconds } from '#records/units';

const clocks = new Map<string, Intl.DateTimeFormat>();

/**
 * Time of a bar for crosshair and tooltip: "14 May, 07.30", or "14 May 2025" without a time zone. Cached formatters,
 * because every move of the pointer needs it.
 */
export function formatChartTime(time: UnixSeconds, timeZone: string | null): string {
  const key = `${localeTag()} ${timeZone}`;
  let clock = clocks.get(key);
  if (!clock) {
    clock = new Intl.DateTimeFormat(localeTag(), {
      timeZone: timeZone ?? 'UTC',
      day: '2-digit',
      month: 'short',
      ...(timeZone ? { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' } : { year: 'numeric' }),
    });
    clocks.set(key, clock);
  }
  return clock.format(Number(time) * 1000);
}
