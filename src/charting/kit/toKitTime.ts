import type { UTCTimestamp } from 'lightweight-charts';
import type { UnixSeconds } from '#records/units';

const isKitTime = (time: number): time is UTCTimestamp => Number.isInteger(time);

/** With a time that is no whole second the kit would fail at every redraw from then on. */
export function toKitTime(time: UnixSeconds): UTCTimestamp {
  if (!isKitTime(time)) throw new RangeError(`${time} is no time of a bar`);
  return time;
}
