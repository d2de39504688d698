import BigNumber from 'bignumber.js';
import type { OrderPreview } from '#records/trading';
import { signOf } from '#records/units';
import { decimalText } from '#service/world/decimalText';
import { liquidationText } from './OpenPosition';
import { isDueAtOnce, LEAST_VALUE, MAKER_FEE, type OrderTerms, safeLeverage, TAKER_FEE } from './orderTerms';

/** Reward per dollar at risk below which the client warns. */
const LEAST_RATIO = 1;
/**
 * Share of the safe leverage that is offered, so that the order is not refused if the price moves before it is sent.
 */
const LEVERAGE_ROOM = 0.9;

interface Previewed {
  readonly market: BigNumber;
  readonly maxLeverage: number;
  readonly isAutoSized: boolean;
}

/** Calculates risk, fees and liquidation price of an order that has not been placed. */
export function previewOrder(terms: OrderTerms, { market, maxLeverage, isAutoSized }: Previewed): OrderPreview {
  const { pair, direction, quantity, price, stop, targets } = terms;
  const entry = price ?? market;
  const value = entry.times(quantity);
  const fees = value.times((isDueAtOnce(terms, market) ? TAKER_FEE : MAKER_FEE) + TAKER_FEE);
  const risk = stop && entry.minus(stop).abs().times(quantity);
  const [target] = targets;
  const reward = target?.minus(entry).abs().times(quantity);
  const lossWithFees = risk?.plus(fees);
  const byStop = safeLeverage(terms, entry, Math.ceil(maxLeverage / LEVERAGE_ROOM)) * LEVERAGE_ROOM;
  const safe = Math.min(Math.max(Math.floor(byStop), 1), maxLeverage);
  // Clients send no higher leverage than this preview allows.
  const leverage = Math.min(terms.leverage, isAutoSized ? safe : maxLeverage);
  return {
    min_rr: LEAST_RATIO,
    max_leverage: maxLeverage,
    safe_max_leverage: safe,
    estimated_liq_price: liquidationText({ pair, direction, entry, leverage }),
    liq_basis: 'isolated',
    risk_usdt: risk && decimalText(risk.dp(2)),
    fees_estimate: decimalText(fees.dp(4)),
    risk_usdt_net: lossWithFees ? decimalText(lossWithFees.dp(2)) : null,
    current_rr_net: reward && lossWithFees?.gt(0) ? reward.minus(fees).div(lossWithFees).dp(2).toNumber() : null,
    break_even_price: quantity.gt(0)
      ? decimalText(entry.plus(fees.div(quantity).times(signOf(direction))).dp(pair.priceDecimals, BigNumber.ROUND_UP))
      : null,
    qty_rounded: decimalText(quantity),
    below_min: value.lt(LEAST_VALUE),
    min_notional: LEAST_VALUE,
    min_qty: 10 ** -pair.quantityDecimals,
  };
}
