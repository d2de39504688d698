import { numberOrNull } from '#base/numberOrNull';
import type { JournalTrade } from '#records/journal';

/** Smaller amounts come from rounding. */
const LEAST = 0.00005;

interface PnlParts {
  /** Result of the price movement alone. */
  readonly price: number;
  /** Null if there was none. */
  readonly fee: number | null;
  readonly funding: number | null;
}

const partOrNull = (amount: unknown) => {
  const number = numberOrNull(amount);
  return number !== null && Math.abs(number) >= LEAST ? number : null;
};

/** Splits a trade's result into its parts. Null if it comes from the price alone. */
export function pnlParts({ pnl, pnl_fee, pnl_funding }: JournalTrade): PnlParts | null {
  const fee = partOrNull(pnl_fee);
  const funding = partOrNull(pnl_funding);
  if (fee === null && funding === null) return null;
  return { price: pnl - (fee ?? 0) - (funding ?? 0), fee, funding };
}
