import { toMs, toSeconds, type UnixSeconds } from '#records/units';
import { tzOffsetMinutes, wallClock } from './timeZone';

/** When an alert ends: when the service says so, never, or at a moment. */
export interface AlertExpiry {
  readonly mode: 'default' | 'never' | 'at';
  /** As a field for date and time holds it, in the user's time zone: "2026-05-14T09:30". */
  readonly at: string;
}

const MINUTE_MS = 60_000;
/** Sooner than this it could be over before it has begun. */
const LEAST_S = 300;

/** What the field of the browser holds for a moment. */
export const epochToLocalDateTime = (time: UnixSeconds): string =>
  wallClock(new Date(toMs(time)))
    .toISOString()
    .slice(0, 16);

export function localDateTimeToEpoch(text: string): UnixSeconds | null {
  const clock = text ? Date.parse(`${text}:00Z`) : Number.NaN;
  return Number.isNaN(clock) ? null : toSeconds(clock - tzOffsetMinutes(new Date(clock)) * MINUTE_MS);
}

/** As requests carry it: 0 for never, null where the service decides or no moment was chosen. */
export function alertExpiryValue({ mode, at }: AlertExpiry): UnixSeconds | null {
  if (mode === 'default') return null;
  return mode === 'never' ? 0 : localDateTimeToEpoch(at);
}

export const minExpiryLocal = (): string => epochToLocalDateTime(toSeconds(Date.now()) + LEAST_S);
