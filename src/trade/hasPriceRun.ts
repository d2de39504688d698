import { type ConfirmedOrder, priceRefusal } from '#core/data/priceRefusal';
import { toast } from '#core/stores/toastStore';

/** Whether nothing may be sent because of the order's price. Then the user gets a toast. */
export function hasPriceRun(order: ConfirmedOrder): boolean {
  const reason = priceRefusal(order);
  if (reason) toast.warning(reason);
  return reason !== null;
}
