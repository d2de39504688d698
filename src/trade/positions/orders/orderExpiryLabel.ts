import { serviceNow } from '#core/http/serviceClock';
import type { IsoTime } from '#records/units';

const MINUTE_MS = 60_000;

/** Time until an order expires: "exp 59m", "exp 47h", "exp 2d", and "exp" when it is over. */
export function orderExpiryLabel(expiresAt: IsoTime): string {
  const left = Date.parse(expiresAt) - serviceNow();
  if (!(left > 0)) return 'exp';
  const minutes = Math.floor(left / MINUTE_MS);
  if (minutes < 60) return `exp ${Math.max(1, minutes)}m`;
  const hours = Math.floor(minutes / 60);
  return hours < 48 ? `exp ${hours}h` : `exp ${Math.floor(hours / 24)}d`;
}
