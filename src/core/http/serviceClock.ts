import type { UnixMs } from '#records/units';

let aheadMs = 0;

/** Learns what time it is for the service. A page of another origin may not be told: then the device's clock has to do. */
export function hearServiceTime(response: Response): void {
  const time = Date.parse(response.headers.get('Date') ?? '');
  if (Number.isFinite(time)) aheadMs = time - Date.now();
}

/** The time by the service's clock, to compare its own times with: the device's may be off by minutes. */
export const serviceNow = (): UnixMs => Date.now() + aheadMs;
