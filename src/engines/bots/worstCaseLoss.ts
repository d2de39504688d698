import { type Fraction, type Percent, signOf } from '#records/units';
import { DCA_FEE_SIDE_PCT } from './botCosts';
import type { DcaLadder } from './buildDcaLadder';
import { dealSteps, lastStep } from './dealSteps';
import { liquidationFactor } from './liquidationFactor';
import { priceShare } from './priceShare';

interface WorstCaseParams {
  readonly ladder: DcaLadder | null;
  readonly leverage: number;
  readonly maxddPct: Percent;
  /** Only "close" ends the deal. With "pause" and "cancel" the position stays open. */
  readonly maxddAction?: string;
  /** Distance from the average price; 0 for none. */
  readonly stopLossPct?: Percent;
  readonly mmr?: Fraction;
  readonly direction?: string | null;
}

/**
 * Price at which the deal ends, and the number of averaging orders filled before. The price is null if nothing ends the
 * deal before everything is lost.
 */
function endOf(ladder: DcaLadder, params: WorstCaseParams): { readonly price: number | null; readonly fills: number } {
  const { leverage, maxddPct, maxddAction = 'close', stopLossPct = 0, mmr, direction } = params;
  const drawdown = Number(maxddPct) > 0 ? priceShare(Number(maxddPct) / leverage, direction) : null;
  const stopLoss = Number(stopLossPct) > 0 ? priceShare(stopLossPct, direction) : null;
  const liquidation = liquidationFactor(leverage, direction, mmr);

  /** The share that a price moving against the bot reaches first. All are shares of the average price. */
  const firstOf = (...shares: readonly (number | null)[]): number | null =>
    shares.filter((share) => share !== null).sort((one, other) => signOf(direction) * (other - one))[0] ?? null;
  const exit = firstOf(liquidation, stopLoss, maxddAction === 'close' ? drawdown : null);
  // A brake that only pauses or cancels keeps the position, but buys nothing more.
  const lastBuy = firstOf(exit, maxddAction === 'off' ? null : drawdown);

  const steps = dealSteps(ladder.base, ladder.rows, direction);
  const held = lastBuy === null ? steps.at(-1) : lastStep(steps, lastBuy, direction);
  return { price: held && exit !== null ? held.average * exit : null, fills: held?.fills ?? ladder.rows.length };
}

/** Largest loss of a deal in USD, fees included, if the price moves against the bot from the first buy on. */
export function worstCaseLoss(params: WorstCaseParams): number {
  const { ladder, leverage, direction } = params;
  if (!ladder || !(leverage > 0)) return 0;
  const sign = signOf(direction);
  const { price, fills } = endOf(ladder, params);
  const isLoss = price !== null && sign * (1 - price) > 0;
  // As a share of the first buy's price. If nothing ends the deal, the price goes to 0, or doubles against a short.
  const end = isLoss ? price : 1 - sign;

  const fee = Number(DCA_FEE_SIDE_PCT) / 100;
  const lossOf = ({ devPct, margin }: { readonly devPct: Percent; readonly margin: number }) => {
    const notional = margin * leverage;
    const worth = end / priceShare(devPct, direction);
    return notional * (Math.abs(1 - worth) + fee * (1 + worth));
  };
  const orders = [{ devPct: 0, margin: ladder.base }, ...ladder.rows];
  return orders.slice(0, fills + 1).reduce((sum, order) => sum + lossOf(order), 0);
}
