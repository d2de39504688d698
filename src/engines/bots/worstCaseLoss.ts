import type { Fraction, Percent } from '#records/units';
import { DCA_FEE_SIDE_PCT } from './botCosts';
import type { DcaLadder } from './buildDcaLadder';
import { dealSteps } from './dealSteps';
import { ladderLiquidation } from './ladderLiquidation';
import { ladderMaxDdStop } from './ladderMaxDdStop';
import { liquidationFactor } from './liquidationFactor';
import { priceShare, signOf } from './priceShare';

export interface WorstCaseParams {
  readonly ladder: DcaLadder | null;
  readonly leverage: number;
  readonly maxddPct: Percent;
  /** Only "close" ends the deal: with "pause" and "cancel" it runs on with what it has. */
  readonly maxddAction?: string;
  readonly mmr?: Fraction;
  readonly direction?: string | null;
}

export interface WorstCaseEstimate {
  readonly lossUsd: number;
  /** What ends the deal: the brake on drawdown, or its liquidation. */
  readonly binding: 'maxdd' | 'liq';
  /** Where, as a share of the first buy's price. */
  readonly closeFrac: number;
  /** The first buy counts too. */
  readonly ordersFilled: number;
  readonly cutsLadder: boolean;
}

interface End {
  readonly binding: WorstCaseEstimate['binding'];
  /** Null when nothing ends the deal before all is lost. */
  readonly price: number | null;
  readonly fills: number;
}

function endOf(ladder: DcaLadder, params: WorstCaseParams): End {
  const { leverage, maxddPct, maxddAction = 'close', mmr, direction } = params;
  const stop = maxddAction === 'off' ? null : ladderMaxDdStop(ladder, leverage, maxddPct, direction);
  if (stop && maxddAction === 'close') return { binding: 'maxdd', price: stop.stopFrac, fills: stop.fillsBeforeStop };
  if (stop) {
    const factor = liquidationFactor(leverage, direction, mmr);
    const held = dealSteps(ladder.base, ladder.rows, direction)[stop.fillsBeforeStop];
    const price = held && factor !== null ? held.average * factor : null;
    return { binding: 'liq', price, fills: stop.fillsBeforeStop };
  }
  const walk = ladderLiquidation(ladder, leverage, mmr, direction);
  return { binding: 'liq', price: walk?.liqFrac ?? null, fills: walk?.fillsBeforeLiq ?? ladder.rows.length };
}

/** What a deal costs at most, fees included, when the price runs against it from the first buy on. */
export function worstCaseLoss(params: WorstCaseParams): WorstCaseEstimate | null {
  const { ladder, leverage, direction } = params;
  if (!ladder || !(leverage > 0)) return null;
  const sign = signOf(direction);
  const { binding, price, fills } = endOf(ladder, params);
  const isLoss = price !== null && sign * (1 - price) > 0;
  // Else the price goes to zero, or doubles against a short.
  const closeFrac = isLoss ? price : 1 - sign;

  const fee = Number(DCA_FEE_SIDE_PCT) / 100;
  const lossOf = ({ devPct, margin }: { readonly devPct: Percent; readonly margin: number }) => {
    const notional = margin * leverage;
    const worth = closeFrac / priceShare(devPct, direction);
    return notional * (Math.abs(1 - worth) + fee * (1 + worth));
  };
  const orders = [{ devPct: 0, margin: ladder.base }, ...ladder.rows];
  return {
    lossUsd: orders.slice(0, fills + 1).reduce((sum, order) => sum + lossOf(order), 0),
    binding,
    closeFrac,
    ordersFilled: fills + 1,
    cutsLadder: fills < ladder.rows.length,
  };
}
