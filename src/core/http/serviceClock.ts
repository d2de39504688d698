import type { UnixMs } from '#records/units';

/** How far `serviceNow` may be behind, at most. */
export const UNCERTAINTY_MS = 5_000;

let aheadMs: number | null = null;

/**
 * Learns what time it is for the service. A page of another origin may not be told: then the device's clock has to do.
 * What an answer says is less than a second old when it is sent, and older when it arrives: so the latest time that was
 * ever told is the best, until the difference is so large that a clock must have been set.
 */
export function hearServiceTime(response: Response): void {
  const ahead = Date.parse(response.headers.get('Date') ?? '') - Date.now();
  if (Number.isNaN(ahead)) return;
  if (aheadMs === null || ahead > aheadMs || ahead < aheadMs - UNCERTAINTY_MS) aheadMs = ahead;
}

/** The time by the service's clock, to compare its own times with: the device's may be off by minutes. */
export const serviceNow = (): UnixMs => Date.now() + (aheadMs ?? 0);
