import { localeTag } from '#core/format/localeTag';
import type { UnixSeconds } from '#records/units';

const clocks = new Map<string, Intl.DateTimeFormat>();

/** A time for crosshair and tooltip: "14 May, 07.30". Cached formatters, because every move of the pointer needs it. */
export function formatChartTime(time: UnixSeconds, timeZone: string): string {
  const key = `${localeTag()} ${timeZone}`;
  let clock = clocks.get(key);
  if (!clock) {
    clock = new Intl.DateTimeFormat(localeTag(), {
      timeZone,
      day: '2-digit',
      month: 'short',
      hour: '2-digit',
      minute: '2-digit',
      hourCycle: 'h23',
    });
    clocks.set(key, clock);
  }
  return clock.format(Number(time) * 1000);
}
