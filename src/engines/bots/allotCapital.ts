export interface Allocation {
  readonly allocationMode?: string | null;
  readonly allocationMultiplier?: number | null;
}

/**
 * Factor by which the quantity grows from level to level, away from the one where the price begins. Null if all levels
 * get the same amount of money. `unset` applies to a custom allocation without a multiplier.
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

/**
 * Share of a grid's capital for each level, from the lowest to the highest. `start` is the level where the price
 * begins; for long grids it is the highest.
 */
export function allotCapital(levels: readonly number[], growth: number | null, start = levels.length - 1) {
  const weightOf = (price: number, index: number) => (growth === null ? 1 : price * growth ** Math.abs(start - index));
  const whole = levels.reduce((sum, price, index) => sum + weightOf(price, index), 0);
  return levels.map((price, index) => ({ price, share: weightOf(price, index) / whole }));
}

/**
 * Share of capital in a grid's smallest order. The level where the price begins has no order: the highest of a long
 * grid, the lowest of a short one, the nearest of a neutral one.
 */
export function smallestShare(levels: readonly number[], growth: number, direction: string, price: number): number {
  const top = levels.length - 1;
  const distances = levels.map((level) => Math.abs(level - price));
  const nearest = distances.indexOf(Math.min(...distances));
  const start = { long: top, short: 0 }[direction] ?? Math.min(top - 1, Math.max(1, nearest));
  const orders = allotCapital(levels, growth, start).filter((_, index) => index !== start);
  return Math.min(...orders.map(({ share }) => share));
}
