import { numberOrNull } from '#base/numberOrNull';
import type { GridMinSpec } from '#records/gridBots';
import type { GridPresetSettings } from './gridPresetSettings';

export const [LEAST_GRIDS, MOST_GRIDS] = [3, 50];

interface SizedGrid {
  readonly capital: number;
  readonly leverage: number;
  /** The grid's lowest and highest price; 0 while there is none. An order buys the smallest quantity at the highest. */
  readonly low: number;
  readonly high: number;
  readonly least: GridMinSpec | null | undefined;
}

/** Smallest order that the exchange accepts for a level. */
export interface LeastLevel {
  readonly minNotional: number | null;
  readonly minQuantity: number;
  /** In dollars at the highest price, leverage included. */
  readonly value: number;
}

/** A rounding error must not cost a level. */
const ROUNDING = 1e-9;

function leastLevelOf({ low, high, least }: SizedGrid): LeastLevel | null {
  if (!least?.supported || low === 0 || high === 0) return null;
  const minNotional = numberOrNull(least.min_notional);
  const step = numberOrNull(least.qty_step) ?? 0;
  // Orders are rounded down to whole steps. At its start a grid opens levels at the current price, even at the lowest.
  const steps = step > 0 ? Math.ceil((minNotional ?? 0) / (low * step) - ROUNDING) : 0;
  const minQuantity = Math.max(numberOrNull(least.min_qty) ?? 0, step, steps * step);
  return { minNotional, minQuantity, value: Math.max(minNotional ?? 0, minQuantity * high) };
}

const wholeTimes = (amount: number, part: number) => Math.floor(amount / part + ROUNDING);
const isShort = (amount: number, least: number) => amount < least * (1 - ROUNDING);

/**
 * Number of grids that the capital is enough for, which is one less than the number of levels. It may be 0 or less.
 * Null if unknown.
 */
function affordableCount(grid: SizedGrid): number | null {
  const least = leastLevelOf(grid);
  if (!least || !(least.value > 0) || !(grid.capital > 0)) return null;
  return Math.min(MOST_GRIDS, wholeTimes(grid.capital * grid.leverage, least.value) - 1);
}

/** The template's number of grids, or fewer if the capital is not enough. Null if neither is known. */
export function automaticCount({ gridsN }: GridPresetSettings, grid: SizedGrid): number | null {
  const affordable = affordableCount(grid);
  return affordable === null || gridsN === null ? (affordable ?? gridsN) : Math.min(affordable, gridsN);
}

export interface GridSizing {
  /** Value of an order in dollars, leverage included, and its quantity at the highest price. */
  readonly perLevel: number;
  readonly topQuantity: number;
  readonly least: LeastLevel | null;
  readonly isBelowLeast: boolean;
  /** Capital needed for this number of grids, and for the smallest possible number, in whole dollars. */
  readonly capitalNeeded: number | null;
  readonly capitalForFewest: number | null;
}

/** Splits the capital over the levels, and compares them with the exchange's smallest order. */
export function gridSizing(grid: SizedGrid, count: number): GridSizing {
  const { capital, leverage, high } = grid;
  const least = leastLevelOf(grid);
  const perLevel = (capital * leverage) / (count + 1);
  const topQuantity = high === 0 ? 0 : perLevel / high;
  const needed = (grids: number) =>
    least && least.value > 0 ? Math.ceil(((grids + 1) * least.value) / leverage - ROUNDING) : null;
  return {
    perLevel,
    topQuantity,
    least,
    isBelowLeast: least !== null && isShort(perLevel, least.value),
    capitalNeeded: needed(count),
    capitalForFewest: needed(LEAST_GRIDS),
  };
}
