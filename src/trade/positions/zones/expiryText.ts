import { translate } from '#i18n/catalogue';
import type { Zone } from '#records/zones';

export const isExpired = ({ remaining_hours }: Zone): boolean => (remaining_hours ?? 0) <= 0;

/** "6h", or the given word once the zone has expired. */
export const expiryText = (zone: Zone, over: string): string =>
  isExpired(zone) ? over : translate('common.hours', { n: Math.round(zone.remaining_hours ?? 0) });
