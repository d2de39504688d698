export interface Allocation {
  readonly allocationMode?: string | null;
  readonly allocationMultiplier?: number | null;
}

/**
 * How many times as much each level buys as the one above it. Null: all levels get the same amount of money. `unset` is
 * for a custom allocation without a multiplier.
 */
export function levelGrowth({ allocationMode, allocationMultiplier }: Allocation, unset: number): number | null {
  switch ((allocationMode || 'equal').toLowerCase()) {
    case 'equal':
      return null;
    case 'martingale_1.3':
      return 1.3;
    case 'martingale_1.5':
      return 1.5;
    default:
      return Math.min(2, Math.max(1, allocationMultiplier ?? unset));
  }
}

/** Which share of a grid's capital each level gets, from the lowest to the highest. */
export function allotCapital(levels: readonly number[], growth: number | null) {
  const weightOf = (price: number, index: number) =>
    growth === null ? 1 : price * growth ** (levels.length - 1 - index);
  const whole = levels.reduce((sum, price, index) => sum + weightOf(price, index), 0);
  return levels.map((price, index) => ({ price, share: weightOf(price, index) / whole }));
}

/** Which share the smallest order of a grid gets whose levels grow. It is the first one that the price comes to. */
export function smallestShare(levels: readonly number[], growth: number, direction: string): number {
  const top = levels.length - 1;
  const start = { long: top, short: 0 }[direction] ?? Math.round(top / 2);
  const weights = levels.map((price, index) => price * growth ** Math.abs(start - index));
  const whole = weights.reduce((sum, weight) => sum + weight, 0);
  return Math.min(...weights.filter((_, index) => index !== start)) / whole;
}
