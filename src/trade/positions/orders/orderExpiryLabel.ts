import { MINUTE_MS } from '#base/durations';
import { serviceNow } from '#core/http/serviceClock';
import { shortDuration } from '#i18n/shortDuration';
import type { IsoTime } from '#records/units';

const HOUR_MINUTES = 60;
const DAY_MINUTES = 24 * HOUR_MINUTES;

/** Time until an order expires: "exp 59m", "exp 47h", "exp 2d", and "exp" when it is over. */
export function orderExpiryLabel(expiresAt: IsoTime): string {
  const minutes = (Date.parse(expiresAt) - serviceNow()) / MINUTE_MS;
  if (!(minutes > 0)) return 'exp';
  const unit = minutes < HOUR_MINUTES ? 1 : minutes < 2 * DAY_MINUTES ? HOUR_MINUTES : DAY_MINUTES;
  return `exp ${shortDuration(Math.max(1, minutes - (minutes % unit)), unit === DAY_MINUTES)}`;
}
