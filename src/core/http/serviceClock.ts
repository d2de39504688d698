import type { UnixMs } from '#records/units';

/** How far `serviceNow` may be behind. */
export const UNCERTAINTY_MS = 5_000;

/** The service tells its time in whole seconds. */
const PRECISION_MS = 1_000;

let aheadMs: number | null = null;

/**
 * Learns what time it is for the service. A page of another origin may not be told: then the device's clock has to do.
 * An answer was sent at some time between its request and its arrival, which may be far apart when the device has
 * slept. What is known already holds as long as it lies in between; else a clock was set.
 */
export function hearServiceTime(response: Response, askedAt: UnixMs): void {
  const told = Date.parse(response.headers.get('Date') ?? '');
  if (Number.isNaN(told)) return;
  const least = told - Date.now();
  const most = told + PRECISION_MS - askedAt;
  if (aheadMs === null || aheadMs < least || aheadMs > most) aheadMs = least;
}

/** What the service's clock showed at a time of this device. */
export const serviceTimeAt = (time: UnixMs): UnixMs => time + (aheadMs ?? 0);

/** The time by the service's clock, to compare its own times with: the device's may be off by minutes. */
export const serviceNow = (): UnixMs => serviceTimeAt(Date.now());
