import { type IsoTime, toMs, type UnixSeconds } from '#records/units';

/** A time in the format of most records. */
export const isoTime = (time: UnixSeconds): IsoTime => new Date(toMs(time)).toISOString();
