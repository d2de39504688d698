import type { UnixMs } from '#records/units';

/** How far `serviceNow` may be behind. */
export const UNCERTAINTY_MS = 5_000;

/** The service sends its time in whole seconds. */
const PRECISION_MS = 1_000;

let aheadMs: number | null = null;

/**
 * Learns the service's time from an answer. Pages of another origin may not see it, and use the device's clock.
 *
 * An answer was sent between its request and its arrival, which may be far apart if the device has slept. The known
 * difference stays as long as it lies within these limits; otherwise a clock was changed.
 */
export function hearServiceTime(response: Response, askedAt: UnixMs): void {
  const told = Date.parse(response.headers.get('Date') ?? '');
  if (Number.isNaN(told)) return;
  const least = told - Date.now();
  const most = told + PRECISION_MS - askedAt;
  if (aheadMs === null || aheadMs < least || aheadMs > most) aheadMs = least;
}

/** The service's time at a given time of this device. */
export const serviceTimeAt = (time: UnixMs): UnixMs => time + (aheadMs ?? 0);

/**
 * The current time by the service's clock, to compare with times that it has sent: the device's clock may be off by
 * minutes.
 */
export const serviceNow = (): UnixMs => serviceTimeAt(Date.now());
