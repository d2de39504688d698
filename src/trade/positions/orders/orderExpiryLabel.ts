import { serviceNow } from '#core/http/serviceClock';
import { shortDuration } from '#i18n/shortDuration';
import type { IsoTime } from '#records/units';

const MINUTE_MS = 60_000;
const HOUR = 60;
const DAY = 24 * HOUR;

/** Time until an order expires: "exp 59m", "exp 47h", "exp 2d", and "exp" when it is over. */
export function orderExpiryLabel(expiresAt: IsoTime): string {
  const minutes = (Date.parse(expiresAt) - serviceNow()) / MINUTE_MS;
  if (!(minutes > 0)) return 'exp';
  const unit = minutes < HOUR ? 1 : minutes < 2 * DAY ? HOUR : DAY;
  return `exp ${shortDuration(Math.max(1, minutes - (minutes % unit)), unit === DAY)}`;
}
