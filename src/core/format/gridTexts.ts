import { formatDecimals } from './decimals';
import { adaptiveDecimals } from './prices';
import { writeNumber } from './writeNumber';

function gridPriceDecimals(price: number): number {
  if (price >= 10) return 2;
  if (price >= 0.1) return 4;
  // With six decimals, both bounds of the cheapest coins would look the same.
  return price > 0 && price < 0.0001 ? adaptiveDecimals(price) : 6;
}

/** Price of a grid: "64,200", "12.50", "0.1235", "0.012346". */
export function formatGridPrice(price: number): string {
  if (!Number.isFinite(price)) return '0';
  return price >= 1000 ? formatDecimals(price, 0) : writeNumber(price, gridPriceDecimals(price));
}

/** Distance between the levels of a grid: "~0.65%", or "~0.62–0.69%" if the steps are equal in dollars. */
export function gridSpacingText(low: number, high: number, count: number, spacing = 'geometric'): string {
  if (!(low > 0 && high > low && count >= 1)) return '—';
  const percent = (share: number) => writeNumber(share * 100, 2);
  if (spacing !== 'arithmetic') return `~${percent((high / low) ** (1 / count) - 1)}%`;
  const step = (high - low) / count;
  return `~${percent(step / (high - step))}–${percent(step / low)}%`;
}
