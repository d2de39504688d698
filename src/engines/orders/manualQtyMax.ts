import { numberOrNull } from '#base/numberOrNull';
import type { OrderPreview } from '#records/trading';

/** Share of the order's value, until the service has estimated the fees. */
const USUAL_FEES = 0.001;

interface Carrying {
  readonly balance: number | null;
  readonly entry: number;
  readonly leverage: number;
  readonly qty: number;
}

/** Largest quantity that the balance allows, with a reserve for fees and for price changes. */
export function manualQtyMax({ balance, entry, leverage, qty }: Carrying, preview: OrderPreview | null): number {
  if (balance === null || !(entry > 0) || !(leverage > 0)) return 0;
  const fees = numberOrNull(preview?.fees_estimate);
  const feeRate = fees !== null && qty > 0 ? fees / (qty * entry) : USUAL_FEES;
  const most = preview?.max_leverage ?? 0;
  const share = most > 0 ? Math.min(1, leverage / most) : 0;
  const reserve = Math.min(0.2, feeRate * leverage + 0.04 * share);
  return (balance * (1 - reserve) * leverage) / entry;
}
