import { type Percent, toFraction, toPercent } from '#records/units';
import { GRID_FEE_SIDE_PCT } from './botCosts';
import type { GridSpacing } from './gridChoices';

/** Net profit of one grid step: a buy and the sell one level above, both fees paid. */
export interface GridProfit {
  /** Equal if all levels are the same percentage apart. */
  readonly least: Percent;
  readonly most: Percent;
  /** Whether fees use up the profit. */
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
