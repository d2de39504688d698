import { HOUR_MS } from '#base/durations';
import type { UnixMs } from '#records/units';

const PERIOD_MS = 8 * HOUR_MS;

/**
 * Number of 8-hour funding periods since a position was opened, with fractions. 0 if the start is unknown or in the
 * future.
 */
export function fundingPeriods(start: UnixMs, now: UnixMs): number {
  return Math.max(0, (Number(now) - Number(start)) / PERIOD_MS || 0);
}
