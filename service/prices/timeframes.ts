import { DAY, MINUTE, WEEK } from '#base/durations';
import type { TimeframeCode, UnixSeconds } from '#records/units';

/** The first Monday of 1970. Weeks are counted from it. */
export const FIRST_MONDAY = 4 * DAY;
/**
 * First moment with prices: a Monday and the first of a month, so that the oldest bar of every timeframe is complete.
 */
export const HISTORY_START: UnixSeconds = Date.UTC(2018, 0, 1) / 1000;

const lengths: { readonly [Code in Exclude<TimeframeCode, 'M'>]: number } = {
  1: MINUTE,
  3: 3 * MINUTE,
  5: 5 * MINUTE,
  15: 15 * MINUTE,
  30: 30 * MINUTE,
  60: 60 * MINUTE,
  120: 120 * MINUTE,
  240: 240 * MINUTE,
  360: 360 * MINUTE,
  720: 720 * MINUTE,
  D: DAY,
  W: WEEK,
};

export const isTimeframe = (text: string): text is TimeframeCode => text === 'M' || Object.hasOwn(lengths, text);

export const TIMEFRAMES: readonly TimeframeCode[] = [...Object.keys(lengths), 'M'].filter(isTimeframe);

function monthStart(time: UnixSeconds, later: number): UnixSeconds {
  const date = new Date(time * 1000);
  return Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + later) / 1000;
}

/** Opening time of the bar that contains `time`. Days, weeks and months are in UTC. */
export function barStart(tf: TimeframeCode, time: UnixSeconds): UnixSeconds {
  if (tf === 'M') return monthStart(time, 0);
  const from = tf === 'W' ? FIRST_MONDAY : 0;
  return time - ((time - from) % lengths[tf]);
}

/** Closing time of the bar that opened at `start`. The next one opens then. */
export const barEnd = (tf: TimeframeCode, start: UnixSeconds): UnixSeconds =>
  tf === 'M' ? monthStart(start, 1) : start + lengths[tf];
