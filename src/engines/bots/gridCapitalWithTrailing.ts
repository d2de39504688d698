import { type Allocation, allotCapital, levelGrowth } from './allotCapital';

export interface TrailingGrid extends Allocation {
  readonly capital: number;
  readonly gridCount: number;
  readonly trailingUpLevels: number | null;
  readonly trailingDownLevels: number | null;
  /** From the lowest to the highest. */
  readonly levels: readonly number[];
  readonly direction: string;
  readonly spacingMode: string;
}

const toCount = (levels: number | null) => Math.max(0, Math.trunc(levels || 0));

/** Rounded up to the cent. What reckoning leaves behind, a millionth of one, is none. */
const ceilToCent = (amount: number) => Math.ceil(amount * 100 - 1e-6) / 100;

/** What a grid needs when it follows the price out of its range. Only long ones with geometric spacing do. */
export function gridCapitalWithTrailing(grid: TrailingGrid): number {
  const { capital, gridCount, levels, direction, spacingMode } = grid;
  const [up, down] = [toCount(grid.trailingUpLevels), toCount(grid.trailingDownLevels)];
  const follows = direction === 'long' && spacingMode !== 'arithmetic' && up + down > 0;
  if (!(capital > 0 && gridCount > 0) || !follows) return capital;
  const perLevel = capital / (gridCount + 1);
  const growth = levelGrowth(grid, 1);
  // A new level below costs as much as the lowest ones do.
  const lowest = growth === null || levels.length < 2 ? null : allotCapital(levels, growth).slice(0, down);
  const below = lowest ? lowest.reduce((sum, { share }) => sum + capital * share, 0) : down * perLevel;
  return ceilToCent(capital + up * perLevel + below);
}
