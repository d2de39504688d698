import BigNumber from 'bignumber.js';
import type { Candle } from '#records/market';
import type { Band } from '#service/prices/createPrices';
import type { Exit } from './ClosedTrade';
import { liquidationPrice, type OpenPosition } from './OpenPosition';
import { MAKER_FEE, TAKER_FEE } from './orderTerms';

/** The level on the losing side that comes first: the stop, or liquidation. */
function worstLevel({ direction, stop }: OpenPosition, liquidation: BigNumber): BigNumber {
  if (!stop) return liquidation;
  return direction === 'long' ? BigNumber.max(stop, liquidation) : BigNumber.min(stop, liquidation);
}

/** Where the market leaves a position alone. */
export function quietBand(position: OpenPosition): Band {
  const target = position.targets[0]?.toNumber();
  const worst = worstLevel(position, liquidationPrice(position)).toNumber();
  return position.direction === 'long'
    ? { low: worst, high: target ?? Number.POSITIVE_INFINITY }
    : { low: target ?? 0, high: worst };
}

/** How far behind a stop the market's price is at most when it goes off, where it has not jumped. */
const MOST_SLIP = 0.0004;

/** How a position ends, or the share that belongs to its next target, in a second that left its quiet band. */
export function exitWithin(
  position: OpenPosition,
  { low, high }: Pick<Candle, 'low' | 'high'>,
): Omit<Exit, 'id' | 'at'> {
  const { pair, direction, quantity, stop, targets } = position;
  const isLong = direction === 'long';
  const liquidation = liquidationPrice(position);
  const worst = worstLevel(position, liquidation);
  const [target] = targets;
  // Within one second nobody knows which came first, so the worse is taken.
  if (!target || (isLong ? worst.gte(low) : worst.lte(high))) {
    // A stop takes the market's price when it goes off: a little worse, and far worse where the price jumped over it.
    const slip = worst.times(MOST_SLIP).dp(pair.priceDecimals);
    const paid = isLong
      ? BigNumber.min(BigNumber.max(worst.minus(slip), low), high)
      : BigNumber.max(BigNumber.min(worst.plus(slip), high), low);
    const isLiquidated = !stop || (isLong ? paid.lte(liquidation) : paid.gte(liquidation));
    return isLiquidated
      ? { quantity, price: liquidation, reason: 'LIQUIDATION', feeRate: TAKER_FEE }
      : { quantity, price: paid, reason: 'SL_HIT', feeRate: TAKER_FEE };
  }
  const share = quantity.div(targets.length).dp(pair.quantityDecimals, BigNumber.ROUND_DOWN);
  const isLast = targets.length === 1 || share.isZero();
  return { quantity: isLast ? quantity : share, price: target, reason: 'TP_HIT', feeRate: MAKER_FEE };
}
