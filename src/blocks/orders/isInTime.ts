import { isRecent } from '#base/isRecent';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/**
 * Whether an order that was begun at `sinceMs` may still be sent. Later, as after the device was asleep, it would trade
 * in a different market, so the user is told instead.
 */
export function isInTime(sinceMs: number, mostMs: number): boolean {
  if (isRecent(sinceMs, mostMs)) return true;
  toast.warning(translate('orderPanel.orderHeldUp'));
  return false;
}
