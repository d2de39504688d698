import { numberOrNull } from '#base/numberOrNull';
import type { GridMinSpec } from '#records/gridBots';
import type { GridPresetSettings } from './gridPresetSettings';

export const [LEAST_GRIDS, MOST_GRIDS] = [3, 50];

interface SizedGrid {
  readonly capital: number;
  readonly leverage: number;
  /** The grid's highest price, where a level buys least; 0 as long as there is none. */
  readonly high: number;
  readonly least: GridMinSpec | null | undefined;
}

/** What the exchange asks of each level. Null while nobody knows. */
export interface LeastLevel {
  readonly minNotional: number | null;
  readonly minQuantity: number;
  /** In dollars at the highest price, leverage included. */
  readonly value: number;
}

function leastLevelOf({ high, least }: SizedGrid): LeastLevel | null {
  if (!least?.supported || high === 0) return null;
  const minNotional = numberOrNull(least.min_notional);
  const minQuantity = Math.max(numberOrNull(least.min_qty) ?? 0, numberOrNull(least.qty_step) ?? 0);
  return { minNotional, minQuantity, value: Math.max(minNotional ?? 0, minQuantity * high) };
}

/** What reckoning leaves behind the last digit that counts must not cost a level. */
const ROUNDING = 1e-9;
const wholeTimes = (amount: number, part: number) => Math.floor(amount / part + ROUNDING);
const isShort = (amount: number, least: number) => amount < least * (1 - ROUNDING);

/** As many grids as the capital has levels for, one more than there are gaps; it may be none at all. */
function affordableCount(grid: SizedGrid): number | null {
  const least = leastLevelOf(grid);
  if (!least || !(least.value > 0) || !(grid.capital > 0)) return null;
  return Math.min(MOST_GRIDS, wholeTimes(grid.capital * grid.leverage, least.value) - 1);
}

/** As many grids as the template wants, if the capital has enough for them. Null where neither says anything. */
export function automaticCount({ gridsN }: GridPresetSettings, grid: SizedGrid): number | null {
  const affordable = affordableCount(grid);
  return affordable === null || gridsN === null ? (affordable ?? gridsN) : Math.min(affordable, gridsN);
}

export interface GridSizing {
  /** In dollars, leverage included, and what that buys at the highest price. */
  readonly perLevel: number;
  readonly topQuantity: number;
  readonly least: LeastLevel | null;
  readonly isBelowLeast: boolean;
  /** For so many grids, and for the fewest that there can be, in whole dollars that are enough. */
  readonly capitalNeeded: number | null;
  readonly capitalForFewest: number | null;
}

/** How the capital spreads over the levels, beside what the exchange asks of them. */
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
    isBelowLeast:
      least !== null && (isShort(perLevel, least.minNotional ?? 0) || isShort(topQuantity, least.minQuantity)),
    capitalNeeded: needed(count),
    capitalForFewest: needed(LEAST_GRIDS),
  };
}
