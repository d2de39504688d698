import type { UTCTimestamp } from 'lightweight-charts';
import type { UnixSeconds } from '#records/units';

const isKitTime = (time: number): time is UTCTimestamp => Number.isInteger(time);

/** With a fraction of a second `lightweight-charts` would fail at every later redraw, so this throws first. */
export function toKitTime(time: UnixSeconds): UTCTimestamp {
  if (!isKitTime(time)) throw new RangeError(`${time} is no time of a bar`);
  return time;
}
