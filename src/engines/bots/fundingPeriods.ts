import type { UnixMs } from '#records/units';

const PERIOD_MS = 8 * 3_600_000;

/** For how many times 8 hours a position has stood; 0 when its beginning is unknown, or ahead of the clock. */
export function fundingPeriods(start: UnixMs, now: UnixMs): number {
  return Math.max(0, (Number(now) - Number(start)) / PERIOD_MS || 0);
}
