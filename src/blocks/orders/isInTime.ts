import { isRecent } from '#base/isRecent';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';

/**
 * Whether an order may still be sent that was begun at `sinceMs`. Later it would trade in another market, as after a
 * sleep of the device: then the user is told.
 */
export function isInTime(sinceMs: number, mostMs: number): boolean {
  if (isRecent(sinceMs, mostMs)) return true;
  toast.warning(translate('orderPanel.orderHeldUp'));
  return false;
}
