import { MINUTE_MS } from '#base/durations';
import { serviceNow } from '#core/http/serviceClock';
import { toMs, toSeconds, type UnixSeconds } from '#records/units';
import { tzOffsetMinutes, wallClock } from './timeZone';

/** When an alert ends: as the service decides, never, or at a given time. */
export interface AlertExpiry {
  readonly mode: 'default' | 'never' | 'at';
  /** Value of a date and time field, in the user's time zone: "2026-05-14T09:30". */
  readonly at: string;
}

/** An earlier end could pass before the alert has begun. */
const LEAST_S = 300;

/** Value of a date and time field for a given time. */
export const epochToLocalDateTime = (time: UnixSeconds): string =>
  wallClock(new Date(toMs(time)))
    .toISOString()
    .slice(0, 16);

export function localDateTimeToEpoch(text: string): UnixSeconds | null {
  const clock = text ? Date.parse(`${text}:00Z`) : Number.NaN;
  return Number.isNaN(clock) ? null : toSeconds(clock - tzOffsetMinutes(new Date(clock)) * MINUTE_MS);
}

/** Value for requests: 0 for never, null if the service decides or no time was chosen. */
export function alertExpiryValue({ mode, at }: AlertExpiry): UnixSeconds | null {
  if (mode === 'default') return null;
  return mode === 'never' ? 0 : localDateTimeToEpoch(at);
}

export const minExpiryLocal = (): string => epochToLocalDateTime(toSeconds(serviceNow()) + LEAST_S);
