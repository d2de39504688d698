import { TickMarkType, type Time } from 'lightweight-charts';
import { localeTag } from '#core/format/localeTag';

/** The texts of the time axis. The kit keeps those that it got, until it is given another function. */
export function tickText(timeZone: string): (time: Time, kind: TickMarkType) => string {
  const write = (options: Intl.DateTimeFormatOptions) => new Intl.DateTimeFormat(localeTag(), { ...options, timeZone });
  const year = write({ year: 'numeric' });
  const month = write({ month: 'short' });
  const day = write({ day: 'numeric' });
  const clock = write({ hour: '2-digit', minute: '2-digit', hourCycle: 'h23' });
  return (time, kind) => {
    const ms = Number(time) * 1000;
    if (kind === TickMarkType.Year) return year.format(ms);
    if (kind === TickMarkType.Month) return month.format(ms);
    return kind === TickMarkType.DayOfMonth ? day.format(ms) : clock.format(ms);
  };
}
