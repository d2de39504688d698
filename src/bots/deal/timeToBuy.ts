import { serviceNow } from '#core/http/serviceClock';
import { shortDuration } from '#i18n/shortDuration';
import type { IsoTime } from '#records/units';

/** Time until the next buy: "2h 45m". "due" once it has passed, null if no buy is planned. */
export function timeToBuy(time: IsoTime | null): string | null {
  const ms = Date.parse(time ?? '') - serviceNow();
  if (Number.isNaN(ms)) return null;
  if (ms <= 0) return 'due';
  return shortDuration(Math.floor(ms / 60_000));
}
