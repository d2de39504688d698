import { translate } from './catalogue';

const HOUR_MINUTES = 60;
const DAY_MINUTES = 24 * HOUR_MINUTES;

/** "45m", "1h 30m", "131h 34m"; with `hasDays` "5d 11h". For tiles and columns, which have no room for words. */
export function shortDuration(minutes: number, hasDays = false): string {
  if (minutes < 1) return `<${translate('common.minutes', { n: 1 })}`;
  const [days, hours, rest] =
    hasDays && minutes >= DAY_MINUTES
      ? [Math.floor(minutes / DAY_MINUTES), Math.floor((minutes % DAY_MINUTES) / HOUR_MINUTES), 0]
      : [0, Math.floor(minutes / HOUR_MINUTES), minutes % HOUR_MINUTES];
  return [
    days > 0 && translate('common.days', { n: days }),
    hours > 0 && translate('common.hours', { n: hours }),
    rest > 0 && translate('common.minutes', { n: rest }),
  ]
    .filter(Boolean)
    .join(' ');
}
