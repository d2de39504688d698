import { formatBalanceShort } from '#core/format/decimals';
import { adaptiveDecimals } from '#core/format/prices';
import { writeNumber } from '#core/format/writeNumber';

/** Prices and quantities: "64,234.5", "0.0154". */
export function formatPracticePrice(price: number): string {
  const size = Math.abs(price);
  if (size >= 1000) return formatBalanceShort(price);
  // With six decimals, entry and stop of the cheapest coins would look the same.
  const decimals = size < 0.0001 ? adaptiveDecimals(size) : 6;
  return writeNumber(price, decimals, { least: 0, grouped: true });
}

/** A profit or loss: "+12.3", "-5.2". */
export const formatPracticeResult = (amount: number): string => (amount >= 0 ? '+' : '') + formatBalanceShort(amount);
