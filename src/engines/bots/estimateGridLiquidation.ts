import { isPositive } from '#base/isPositive';
import type { Fraction } from '#records/units';
import { type Allocation, allotCapital, levelGrowth } from './allotCapital';
import { generateGridLevels } from './generateGridLevels';
import { liquidationFactor } from './liquidationFactor';

export interface GridLiquidationParams extends Allocation {
  readonly low: number;
  readonly high: number;
  /** Number of gaps between the levels. */
  readonly count: number;
  readonly spacing?: string;
  /** Margin, without leverage. */
  readonly capital: number;
  readonly leverage: number | null;
  /** Distance below the range. */
  readonly stopLossPct?: Fraction | null;
  readonly mmr?: Fraction;
  /** Price at which the grid starts. It buys the levels above at this price. */
  readonly start?: number | null;
  /** Lots that the grid already holds, counted from its highest level down. */
  readonly held?: { readonly lots: number; readonly spent: number; readonly bought: number };
  /** Whether it keeps what it holds, but buys no more. */
  readonly rests?: boolean;
}

export interface GridLiquidation {
  readonly liqPrice: number;
  readonly fillsBeforeLiq: number;
  /** Levels with a buy order: all but the highest. */
  readonly totalLevels: number;
  readonly liqBeforeAllFills: boolean;
  readonly slPrice: number | null;
  /** Whether the stop is reached before the liquidation; null without a stop. */
  readonly slSavesFirst: boolean | null;
}

const NOTHING = { lots: 0, spent: 0, bought: 0 };

/** Where a long grid is liquidated if the price falls through it. Null if it can't be. */
export function estimateGridLiquidation(grid: GridLiquidationParams): GridLiquidation | null {
  const { low, high, count, spacing, capital, stopLossPct, mmr, held = NOTHING, rests } = grid;
  const leverage = grid.leverage ?? 1;
  const start = grid.start ?? Number.POSITIVE_INFINITY;
  const factor = liquidationFactor(leverage, 'long', mmr);
  const levels = generateGridLevels(low, high, count, spacing);
  if (factor === null || !isPositive(capital) || levels.length === 0) return null;

  const purchases = allotCapital(levels, levelGrowth(grid, 1.3)).slice(0, -1).reverse();
  let { lots: fills, spent, bought } = held;
  for (const { price: level, share } of rests ? [] : purchases.slice(fills)) {
    const price = Math.min(level, start);
    if (fills > 0 && (spent / bought) * factor >= price) break;
    const quantity = (capital * share * leverage) / level;
    spent += quantity * price;
    bought += quantity;
    fills += 1;
  }

  const liqPrice = (spent / bought) * factor;
  const slPrice = isPositive(stopLossPct) ? low * (1 - stopLossPct) : null;
  return {
    liqPrice,
    fillsBeforeLiq: fills,
    totalLevels: purchases.length,
    liqBeforeAllFills: fills < purchases.length,
    slPrice,
    slSavesFirst: slPrice === null ? null : slPrice > liqPrice,
  };
}
