import { localeTag } from '#core/format/localeTag';
import type { UnixSeconds } from '#records/units';

const DAY = 86_400;

const clocks = new Map<string, Intl.DateTimeFormat>();

/**
 * Time of a bar for crosshair and tooltip: "14 May, 07.30", or "14 May 2025" for bars of a day or longer, which begin at
 * midnight in UTC. Cached formatters, because every move of the pointer needs it.
 */
export function formatChartTime(time: UnixSeconds, interval: number, timeZone: string): string {
  const isDate = interval >= DAY;
  const key = `${localeTag()} ${isDate || timeZone}`;
  let clock = clocks.get(key);
  if (!clock) {
    clock = new Intl.DateTimeFormat(localeTag(), {
      day: '2-digit',
      month: 'short',
      ...(isDate
        ? { year: 'numeric', timeZone: 'UTC' }
        : { hour: '2-digit', minute: '2-digit', hourCycle: 'h23', timeZone }),
    });
    clocks.set(key, clock);
  }
  return clock.format(Number(time) * 1000);
}
