import { DAY } from '#base/durations';
import type { UnixSeconds } from '#records/units';

export type AnchorPeriod = 'day' | 'week' | 'month' | 'year';

/** Start of the day, week, month or year that a time belongs to, in UTC. Weeks begin on Monday. */
export function periodAnchor(time: UnixSeconds, period: AnchorPeriod): UnixSeconds {
  const day = Math.floor(Number(time) / DAY);
  if (period === 'day') return day * DAY;
  // Day 0, the first of January 1970, was a Thursday.
  if (period === 'week') return (day - ((((day + 3) % 7) + 7) % 7)) * DAY;
  const date = new Date(day * DAY * 1000);
  return Date.UTC(date.getUTCFullYear(), period === 'month' ? date.getUTCMonth() : 0) / 1000;
}
