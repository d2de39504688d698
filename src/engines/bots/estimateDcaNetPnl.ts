import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { IsoTime, Numeric, UnixMs } from '#records/units';
import { DCA_FEE_SIDE_PCT, DCA_FUNDING_PCT_8H } from './botCosts';
import { fundingPeriods } from './fundingPeriods';

export interface DcaNetPnlInput {
  readonly qty: Numeric | null | undefined;
  /** Current price of the coin. */
  readonly mark: Numeric | null | undefined;
  /** Cost of the deal's position, leverage included. */
  readonly invested: Numeric | null | undefined;
  readonly dealStartAt: IsoTime | null | undefined;
  /** Number of buys in the deal. */
  readonly buys: number;
  readonly short: boolean;
  /** The service's own figure, used if one of the others is missing. */
  readonly engineNet: Numeric | null | undefined;
}

/** Net profit if an open deal were closed now, after fees and funding. Null without a deal. */
export function estimateDcaNetPnl(deal: DcaNetPnlInput, now: UnixMs): number | null {
  const [qty, mark, invested] = [numberOrNull(deal.qty), numberOrNull(deal.mark), numberOrNull(deal.invested)];
  if (qty !== null && qty <= 0) return null;
  if (!isPositive(qty) || !isPositive(mark) || !isPositive(invested)) return numberOrNull(deal.engineNet);
  const value = qty * mark;
  const sign = deal.short ? -1 : 1;
  const fees = (invested + value) * (Number(DCA_FEE_SIDE_PCT) / 100);
  // Counts the buys as spread evenly over the deal, the first at its start.
  const heldShare = (1 + 1 / (deal.buys || 1)) / 2;
  const periods = fundingPeriods(Date.parse(deal.dealStartAt ?? ''), now) * heldShare;
  const funding = invested * (Number(DCA_FUNDING_PCT_8H) / 100) * periods;
  // A short position receives the funding.
  return sign * (value - invested - funding) - fees;
}
