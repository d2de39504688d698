import { isPositive } from '#base/isPositive';
import type { Fraction } from '#records/units';
import { type Allocation, allotCapital, levelGrowth } from './allotCapital';
import { generateGridLevels } from './generateGridLevels';
import { liquidationFactor } from './liquidationFactor';

export interface GridLiquidationParams extends Allocation {
  readonly low: number;
  readonly high: number;
  /** Of the gaps between levels. */
  readonly count: number;
  readonly spacing?: string;
  /** Without leverage. */
  readonly capital: number;
  readonly leverage: number | null;
  /** Below the range. */
  readonly stopLossPct?: Fraction | null;
  readonly mmr?: Fraction;
}

export interface GridLiquidation {
  readonly liqPrice: number;
  readonly avgAtLiq: number;
  readonly marginAtLiq: number;
  readonly fillsBeforeLiq: number;
  /** At the highest level nothing is bought. */
  readonly totalLevels: number;
  readonly liqBeforeAllFills: boolean;
  readonly slPrice: number | null;
  /** Whether the stop comes first; null without one. */
  readonly slSavesFirst: boolean | null;
}

/** Where a long grid is liquidated if the price falls through it from above. Null where that can't happen. */
export function estimateGridLiquidation(grid: GridLiquidationParams): GridLiquidation | null {
  const { low, high, count, spacing, capital, stopLossPct, mmr } = grid;
  const leverage = grid.leverage ?? 1;
  const factor = liquidationFactor(leverage, 'long', mmr);
  const levels = generateGridLevels(low, high, count, spacing);
  if (factor === null || !isPositive(capital) || levels.length === 0) return null;

  const purchases = allotCapital(levels, levelGrowth(grid, 1.3)).slice(0, -1).reverse();
  let [margin, bought, fills] = [0, 0, 0];
  const average = () => (margin * leverage) / bought;
  for (const { price, share } of purchases) {
    if (fills > 0 && average() * factor >= price) break;
    margin += capital * share;
    bought += (capital * share * leverage) / price;
    fills += 1;
  }

  const liqPrice = average() * factor;
  const liqBeforeAllFills = fills < purchases.length;
  const slPrice = isPositive(stopLossPct) ? low * (1 - stopLossPct) : null;
  return {
    liqPrice,
    avgAtLiq: average(),
    marginAtLiq: margin,
    fillsBeforeLiq: fills,
    totalLevels: purchases.length,
    liqBeforeAllFills,
    slPrice,
    slSavesFirst: slPrice === null ? null : !liqBeforeAllFills && slPrice > liqPrice,
  };
}
