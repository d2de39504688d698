import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { IsoTime, Numeric, UnixMs } from '#records/units';
import { DCA_FEE_SIDE_PCT, DCA_FUNDING_PCT_8H } from './botCosts';
import { fundingPeriods } from './fundingPeriods';

export interface DcaNetPnlInput {
  readonly qty: Numeric | null | undefined;
  /** What the coin costs now. */
  readonly mark: Numeric | null | undefined;
  /** What the deal has bought for, with leverage. */
  readonly invested: Numeric | null | undefined;
  readonly dealStartAt: IsoTime | null | undefined;
  readonly short: boolean;
  /** The service's own figure, for when one of the others is missing. */
  readonly engineNet: Numeric | null | undefined;
}

/** What an open deal would bring if it were closed now, after fees and funding. Null when there is none. */
export function estimateDcaNetPnl(deal: DcaNetPnlInput, now: UnixMs): number | null {
  const [qty, mark, invested] = [numberOrNull(deal.qty), numberOrNull(deal.mark), numberOrNull(deal.invested)];
  if (qty !== null && qty <= 0) return null;
  if (!isPositive(qty) || !isPositive(mark) || !isPositive(invested)) return numberOrNull(deal.engineNet);
  const value = qty * mark;
  const sign = deal.short ? -1 : 1;
  const fees = (invested + value) * (Number(DCA_FEE_SIDE_PCT) / 100);
  const funding =
    invested * (Number(DCA_FUNDING_PCT_8H) / 100) * fundingPeriods(Date.parse(deal.dealStartAt ?? ''), now);
  // A short deal is paid the funding.
  return sign * (value - invested - funding) - fees;
}
