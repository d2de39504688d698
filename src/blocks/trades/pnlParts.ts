import { numberOrNull } from '#base/numberOrNull';
import type { JournalTrade } from '#records/journal';

/** Less is what rounding leaves of nothing. */
const LEAST = 0.00005;

interface PnlParts {
  /** What the way of the price has brought. */
  readonly price: number;
  /** Null when there was none. */
  readonly fee: number | null;
  readonly funding: number | null;
}

const partOrNull = (amount: unknown) => {
  const number = numberOrNull(amount);
  return number !== null && Math.abs(number) >= LEAST ? number : null;
};

/** What a trade's result is made of; null when that is the price alone. */
export function pnlParts({ pnl, pnl_fee, pnl_funding }: JournalTrade): PnlParts | null {
  const fee = partOrNull(pnl_fee);
  const funding = partOrNull(pnl_funding);
  if (fee === null && funding === null) return null;
  return { price: pnl - (fee ?? 0) - (funding ?? 0), fee, funding };
}
