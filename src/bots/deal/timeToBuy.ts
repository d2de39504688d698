import { serviceNow } from '#core/http/serviceClock';
import type { IsoTime } from '#records/units';

/** Time until the next buy: "02h45m". "due" once it has passed, null if no buy is planned. */
export function timeToBuy(time: IsoTime | null): string | null {
  const ms = Date.parse(time ?? '') - serviceNow();
  if (Number.isNaN(ms)) return null;
  if (ms <= 0) return 'due';
  const minutes = Math.floor(ms / 60_000);
  const two = (number: number) => String(number).padStart(2, '0');
  return `${two(Math.floor(minutes / 60))}h${two(minutes % 60)}m`;
}
