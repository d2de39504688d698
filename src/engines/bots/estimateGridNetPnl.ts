import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { OpenLot } from '#records/gridBots';
import { type Numeric, toMs, type UnixMs } from '#records/units';
import { GRID_FEE_SIDE_PCT, GRID_FUNDING_PCT_8H } from './botCosts';
import { fundingPeriods } from './fundingPeriods';

export interface GridNetPnlInput {
  readonly lots: readonly OpenLot[] | null | undefined;
  /** Current price of the coin. */
  readonly mark: Numeric | null | undefined;
  /** The service's own figure, used if one of the others is missing. */
  readonly engineNet: Numeric | null | undefined;
}

function netOf({ p, q, side, at }: OpenLot, mark: number, now: UnixMs): number {
  const [price, quantity] = [numberOrNull(p), numberOrNull(q)];
  if (!isPositive(price) || !isPositive(quantity)) return 0;
  const [spent, value] = [price * quantity, mark * quantity];
  const fees = (spent + value) * (Number(GRID_FEE_SIDE_PCT) / 100);
  const funding = spent * (Number(GRID_FUNDING_PCT_8H) / 100) * (at ? fundingPeriods(toMs(at), now) : 0);
  return (side === 'short' ? spent - value : value - spent) - fees - funding;
}

/** Net profit if everything that a grid holds were closed now, after fees and funding. */
export function estimateGridNetPnl({ lots, mark, engineNet }: GridNetPnlInput, now: UnixMs): number | null {
  const price = numberOrNull(mark);
  if (!lots || !isPositive(price)) return numberOrNull(engineNet);
  return lots.reduce((sum, lot) => sum + netOf(lot, price, now), 0);
}
