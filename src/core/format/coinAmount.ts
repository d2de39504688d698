import { formatDetailNumber } from '#core/format/decimals';
import { formatQuantity } from '#core/format/quantities';

function amountText(qty: number): string {
  if (qty >= 1000) return formatDetailNumber(qty, 3);
  return qty > 0 ? formatQuantity(qty, qty < 1 ? 4 : 3) : '—';
}

/** Quantity of an order with its coin: "0.3620 BTC", "15,944 ADA". */
export const coinAmount = (qty: number, base: string): string => `${amountText(qty)} ${base}`;
