import { type Percent, toFraction, toPercent } from '#records/units';
import { GRID_FEE_SIDE_PCT } from './botCosts';
import type { GridSpacing } from './gridChoices';

/** What a purchase and the sale one level above it bring, after the fees of both. */
export interface GridProfit {
  /** The same twice where all levels are as far apart in percent. */
  readonly least: Percent;
  readonly most: Percent;
  /** Fees eat it up. */
  readonly isTooTight: boolean;
}

const LEAST_PROFIT = 0.01;

export function gridProfit(low: number, high: number, count: number, spacing: GridSpacing): GridProfit {
  const fee = Number(toFraction(GRID_FEE_SIDE_PCT));
  const netOf = (ratio: number) => Number(toPercent((1 - fee) * ratio - 1 - fee));
  const step = (high - low) / count;
  const isEven = spacing === 'geometric';
  const least = netOf(isEven ? (high / low) ** (1 / count) : high / (high - step));
  return {
    least,
    most: isEven ? least : netOf((low + step) / low),
    isTooTight: least < LEAST_PROFIT,
  };
}
