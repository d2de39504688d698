import { type IsoTime, toMs, type UnixSeconds } from '#records/units';

/** A moment as it travels in most records. */
export const isoTime = (time: UnixSeconds): IsoTime => new Date(toMs(time)).toISOString();
