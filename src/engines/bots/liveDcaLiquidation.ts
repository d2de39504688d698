import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { LadderStep } from '#records/dcaBots';
import type { Fraction, Percent } from '#records/units';
import type { DcaLadderRow } from './buildDcaLadder';
import { liquidationFactor } from './liquidationFactor';
import { comesFirst, priceShare } from './priceShare';

export interface LiveLiquidationParams {
  readonly direction?: string | null;
  /** Leverage of the open deal. */
  readonly leverage: number;
  /** Cost of the deal's position, leverage included. */
  readonly investedUsd: number | null;
  readonly holdings: number | null;
  readonly avgEntry: number | null;
  readonly mmr?: Fraction;
  /** Margin of the first buy. */
  readonly baseMargin: number;
  readonly rows: readonly DcaLadderRow[];
  /** The same orders as the service sends them, if it does. */
  readonly live?: readonly LadderStep[] | null;
}

export interface LiveLiquidation {
  readonly liqPrice: number;
  /** Averaging orders that have filled. */
  readonly aoFilled: number;
  /** How many of the others fill before the liquidation. */
  readonly fillsBeforeLiq: number;
  readonly liqBeforeAllFills: boolean;
}

/**
 * Number of orders that the margin in use has paid for. Fees and rounding change it a little, so half of an order is
 * enough.
 */
function countFilled(margin: number, baseMargin: number, rows: readonly DcaLadderRow[]): number {
  let counted = baseMargin;
  const open = rows.findIndex((row) => {
    const isFilled = margin >= counted + row.margin / 2;
    counted += row.margin;
    return !isFilled;
  });
  return open === -1 ? rows.length : open;
}

interface Order {
  readonly price: number;
  readonly margin: number;
}

const toOrder = ({ trigger_price, margin_usd }: LadderStep): Order => ({
  price: numberOrNull(trigger_price) ?? 0,
  margin: numberOrNull(margin_usd) ?? 0,
});

/** The averaging orders that have not filled yet. */
function ordersLeft({ live, rows, investedUsd, leverage, baseMargin, avgEntry, direction }: LiveLiquidationParams) {
  if (live) return live.filter(({ placed }) => !placed).map(toOrder);
  const filled = countFilled((investedUsd ?? 0) / leverage, baseMargin, rows);
  // The price of the first buy is unknown, so the ladder is assumed to start at the average price.
  const toPrice = (devPct: Percent) => (avgEntry ?? 0) * priceShare(devPct, direction);
  return rows.slice(filled).map(({ devPct, margin }): Order => ({ price: toPrice(devPct), margin }));
}

/** Where an open deal is liquidated if the price moves against it from now on and fills its remaining orders. */
export function liveDcaLiquidation(params: LiveLiquidationParams): LiveLiquidation | null {
  const { direction, leverage, investedUsd, holdings, avgEntry, mmr, rows, live } = params;
  const factor = liquidationFactor(leverage, direction, mmr);
  if (factor === null || !isPositive(investedUsd) || !isPositive(holdings) || !isPositive(avgEntry)) return null;

  const left = ordersLeft(params);
  let [spent, bought, fillsBeforeLiq] = [investedUsd, holdings, 0];
  for (const { price, margin } of left) {
    if (!isPositive(price) || comesFirst((spent / bought) * factor, price, direction)) break;
    spent += margin * leverage;
    bought += (margin * leverage) / price;
    fillsBeforeLiq += 1;
  }
  return {
    liqPrice: (spent / bought) * factor,
    aoFilled: (live ?? rows).length - left.length,
    fillsBeforeLiq,
    liqBeforeAllFills: fillsBeforeLiq < left.length,
  };
}
