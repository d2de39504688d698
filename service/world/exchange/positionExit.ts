import BigNumber from 'bignumber.js';
import { closedAtTarget } from '#engines/orders/closedAtTarget';
import type { Candle } from '#records/market';
import type { Band } from '#service/prices/createPrices';
import type { Exit } from './ClosedTrade';
import { liquidationPrice, type OpenPosition } from './OpenPosition';
import { MAKER_FEE, TAKER_FEE } from './orderTerms';

/** The stop or another level, like the liquidation price, whichever is reached first. */
export function worstLevel({ direction, stop }: OpenPosition, level: BigNumber): BigNumber {
  if (!stop) return level;
  return direction === 'long' ? BigNumber.max(stop, level) : BigNumber.min(stop, level);
}

/** Price band in which a position doesn't change. */
export function quietBand(position: OpenPosition): Band {
  const target = position.targets[0]?.toNumber();
  const worst = worstLevel(position, liquidationPrice(position)).toNumber();
  return position.direction === 'long'
    ? { low: worst, high: target ?? Number.POSITIVE_INFINITY }
    : { low: target ?? 0, high: worst };
}

/** Highest slippage of a stop, as a fraction of its price, unless the market jumps over it. */
const MOST_SLIP = 0.0004;

/** Exit of a position, or of the share for its next target, in a second in which the price left `quietBand`. */
export function exitWithin(
  position: OpenPosition,
  { low, high }: Pick<Candle, 'low' | 'high'>,
): Omit<Exit, 'id' | 'at'> {
  const { pair, direction, quantity, stop, targets } = position;
  const isLong = direction === 'long';
  const liquidation = liquidationPrice(position);
  const worst = worstLevel(position, liquidation);
  const [target] = targets;
  // If both sides are reached within one second their order is unknown, so the worse one counts.
  if (!target || (isLong ? worst.gte(low) : worst.lte(high))) {
    // A stop closes at the market price: a little worse than its own, or far worse if the price jumped over it.
    const slip = worst.times(MOST_SLIP).dp(pair.priceDecimals);
    const paid = isLong
      ? BigNumber.min(BigNumber.max(worst.minus(slip), low), high)
      : BigNumber.max(BigNumber.min(worst.plus(slip), high), low);
    const isLiquidated = !stop || (isLong ? paid.lte(liquidation) : paid.gte(liquidation));
    return isLiquidated
      ? { quantity, price: liquidation, reason: 'LIQUIDATION', feeRate: TAKER_FEE }
      : { quantity, price: paid, reason: 'SL_HIT', feeRate: TAKER_FEE };
  }
  const closed = closedAtTarget(quantity.toNumber(), targets.length, 10 ** -pair.quantityDecimals);
  return { quantity: new BigNumber(closed), price: target, reason: 'TP_HIT', feeRate: MAKER_FEE };
}
