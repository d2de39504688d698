import { type Allocation, allotCapital, levelGrowth } from './allotCapital';

export interface TrailingGrid extends Allocation {
  readonly capital: number;
  readonly gridCount: number;
  readonly trailingUpLevels: number | null;
  readonly trailingDownLevels: number | null;
  /** Lowest first. */
  readonly levels: readonly number[];
  readonly direction: string;
  readonly spacingMode: string;
}

const toCount = (levels: number | null) => Math.max(0, Math.trunc(levels || 0));

/** Rounds up to the cent. A rounding error, up to a millionth of a cent, is ignored. */
const ceilToCent = (amount: number) => Math.ceil(amount * 100 - 1e-6) / 100;

/**
 * Capital of a grid, including the levels that it adds to follow the price. Only long grids with geometric spacing do.
 */
export function gridCapitalWithTrailing(grid: TrailingGrid): number {
  const { capital, gridCount, levels, direction, spacingMode } = grid;
  const [up, down] = [toCount(grid.trailingUpLevels), toCount(grid.trailingDownLevels)];
  const follows = direction === 'long' && spacingMode !== 'arithmetic' && up + down > 0;
  if (!(capital > 0 && gridCount > 0) || !follows) return capital;
  const perLevel = capital / (gridCount + 1);
  const growth = levelGrowth(grid, 1);
  // A new level below costs as much as one of the present lowest levels.
  const lowest = growth === null || levels.length < 2 ? null : allotCapital(levels, growth).slice(0, down);
  const below = lowest ? lowest.reduce((sum, { share }) => sum + capital * share, 0) : down * perLevel;
  return ceilToCent(capital + up * perLevel + below);
}
