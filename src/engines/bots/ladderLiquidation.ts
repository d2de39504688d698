import type { Fraction } from '#records/units';
import type { DcaLadder } from './buildDcaLadder';
import { dealSteps, lastStep } from './dealSteps';
import { liquidationFactor } from './liquidationFactor';

export interface LiquidationWalk {
  /** Liquidation price, as a share of the first buy's price. */
  readonly liqFrac: number;
  readonly fillsBeforeLiq: number;
  readonly liqBeforeFullFill: boolean;
}

/**
 * Where a deal is liquidated if the price moves against it from the first buy on. Without a ladder, that buy is its
 * only order.
 */
export function ladderLiquidation(
  ladder: DcaLadder | null,
  leverage: number,
  mmr?: Fraction,
  direction?: string | null,
): LiquidationWalk | null {
  const factor = liquidationFactor(leverage, direction, mmr);
  if (factor === null) return null;
  const last = lastStep(dealSteps(ladder?.base || 1, ladder?.rows ?? [], direction), factor, direction);
  return last
    ? {
        liqFrac: last.average * factor,
        fillsBeforeLiq: last.fills,
        liqBeforeFullFill: last.next !== null,
      }
    : null;
}
