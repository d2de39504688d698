import { numberOrNull } from '#base/numberOrNull';
import { positiveOrNull } from '#base/positiveOrNull';
import type { OrderPreview } from '#records/trading';
import { type DecimalText, signOf } from '#records/units';
import { heldPosition, leverageOf } from './heldPosition';
import { isStopBehindLiquidation } from './isStopBehindLiquidation';
import { marketRules, type Previewed } from './marketRules';
import type { PriceLevels } from './priceLevels';
import { roundDownToStep } from './roundDownToStep';
import { isLiquidatedFirst, safeCap, wayToStop } from './safeLeverage';
import type { TradeForm } from './TradeForm';
import type { TradeMarket } from './TradeMarket';

/**
 * Size, costs and risk of an order. They follow from its own prices: only leverage limits, rates and rounding come from
 * the last preview, which may be about another price or quantity.
 */
export interface OrderAmounts {
  /** Quantity after the exchange's rounding, as far as known. */
  readonly roundedQty: number;
  /** Quantity of the whole position once the order is filled. */
  readonly wholeQty: number;
  /** Whether the order adds to a position, which its stop and target then close as a whole. */
  readonly isAdding: boolean;
  /** Smallest difference between two quantities; null while unknown. */
  readonly step: number | null;
  /** Balance that the order can use, less what a lower leverage adds to the margin of the position that it joins. */
  readonly free: number | null;
  /** Part of `roundedQty` that balance and exchange allow today. */
  readonly allowedQty: number;
  /** Whether the balance is too small for the smallest order of the pair. */
  readonly isLeastTooDear: boolean;
  readonly leverage: number;
  readonly leverageCap: number | null;
  readonly notional: number | null;
  /** Margin of the order, with what a lower leverage adds to that of the position that it joins. */
  readonly margin: number | null;
  /** Loss at the stop, or the margin of the whole position if the liquidation comes first. */
  readonly riskUsd: number | null;
  /** Profit at the target, of as much as is at risk. */
  readonly rewardUsd: number | null;
  readonly isStopBehindLiquidation: boolean;
  /** The service's last preview, with the amounts of this order. */
  readonly preview: OrderPreview | null;
}

export function orderAmounts(
  { direction, type, size }: TradeForm,
  { pair, terms, farthest, mostShare }: TradeMarket,
  { entry, stop, stopDistance, target, reward }: PriceLevels,
  qty: DecimalText,
  preview: Previewed | null,
): OrderAmounts {
  const { balance } = terms;
  const rules = preview && marketRules(preview);
  const feeRate = rules?.feeRate ?? null;

  const step = rules?.step ?? null;
  const roundedQty = roundDownToStep(Number(qty), step);
  const side = signOf(direction);

  // Leverage and liquidation are those of the whole position, which follow from its average entry.
  const held = heldPosition(terms.positions, { pair, exchange: terms.exchange, direction });
  const heldQty = numberOrNull(held?.qty) ?? 0;
  const wholeQty = heldQty + roundedQty;
  const opensAt = farthest ?? entry;
  const average =
    held && opensAt > 0 ? (heldQty * Number(held.entry_price) + roundedQty * opensAt) / wholeQty : opensAt;
  // The position may be closed before a waiting order opens, so the leverage must be safe for the order alone, too.
  const worst = direction === 'long' ? Math.max(average, opensAt) : Math.min(average, opensAt);
  const way = stopDistance === null || stop === null ? null : wayToStop(worst, stop);
  // The service refuses a risk-sized order whose liquidation comes before its stop.
  const safe = size.isAuto && way !== null ? safeCap(way, rules?.safe) : null;
  const caps = [terms.ceiling, rules?.mostLeverage ?? null, safe].filter((cap) => cap !== null);
  const cap = caps.length > 0 ? Math.min(...caps) : null;
  const leverage = Math.min(terms.leverage, cap ?? terms.leverage);

  // The position that the order joins gets its leverage too, and binds more margin if that is lower. Its present leverage
  // follows from its liquidation price, unless that depends on the whole balance.
  const isIsolated = preview?.answer.liq_basis !== 'balance-aware';
  const heldLeverage = (held && isIsolated && leverageOf(held, terms.mmr)) || leverage;
  const heldValue = heldQty * (numberOrNull(held?.entry_price) ?? 0);
  const added = Math.max(0, heldValue / leverage - heldValue / heldLeverage);
  // The service sizes a waiting signal or zone by the free balance alone.
  const isSizedLater = mostShare !== undefined && type === 'limit';
  const free = balance === null ? null : Math.max(0, balance - (isSizedLater ? 0 : added));

  // The opening fee is paid from the same balance.
  const costOfOne = entry * (1 / leverage / (mostShare ?? 1) + (mostShare ? 0 : (feeRate ?? 0) / 2));
  const mostQty = free === null ? null : roundDownToStep(free / costOfOne, step);
  const carriedQty = mostQty !== null && roundedQty > mostQty ? mostQty : roundedQty;
  /** Whether the exchange refuses a quantity as too small. */
  function isTooSmall(wanted: number): boolean {
    if (!preview) return false;
    const { below_min, min_notional, min_qty } = preview.answer;
    if (preview.draft.qty === qty && wanted === roundedQty) return below_min === true;
    return wanted * entry < (numberOrNull(min_notional) ?? 0) || wanted < (numberOrNull(min_qty) ?? 0);
  }

  const notional = positiveOrNull(roundedQty * entry);
  const margin = notional === null ? null : notional / leverage + added;
  const lossAtStop = stopDistance === null ? null : positiveOrNull(roundedQty * stopDistance);
  // Without a stop, the loss of a typed quantity is unknown.
  const isTyped = !size.isAuto && size.qty !== null;
  const chosenRisk = balance === null || isTyped ? null : balance * Number(terms.risk);
  const riskAtStop = lossAtStop ?? chosenRisk;
  const liquidation = rules?.liquidationAt(direction, average, leverage) ?? null;
  const isBehind =
    liquidation === null
      ? way !== null && isLiquidatedFirst(way, leverage)
      : isStopBehindLiquidation(direction, stop, liquidation);
  const isWholeAtRisk = isBehind && margin !== null;
  const riskUsd = isWholeAtRisk ? (wholeQty * average) / leverage : riskAtStop;
  const ownReward = riskAtStop === null || reward === null ? null : riskAtStop * reward;
  // A position that was held at a worse price may still lose at the target.
  const wholeReward = target === null ? null : positiveOrNull((target - average) * side * wholeQty);
  const rewardUsd = isWholeAtRisk ? wholeReward : ownReward;

  const fees = feeRate === null || notional === null ? null : feeRate * notional;
  const netRisk = riskUsd === null || fees === null ? null : riskUsd + fees;
  return {
    roundedQty,
    wholeQty,
    isAdding: heldQty > 0,
    step,
    free,
    allowedQty: isTooSmall(carriedQty) ? 0 : carriedQty,
    isLeastTooDear: mostQty !== null && isTooSmall(mostQty),
    leverage,
    leverageCap: cap,
    notional,
    margin,
    riskUsd,
    rewardUsd,
    isStopBehindLiquidation: isBehind,
    preview: preview && {
      ...preview.answer,
      qty_rounded: roundedQty,
      below_min: isTooSmall(roundedQty),
      estimated_liq_price: liquidation,
      risk_usdt: riskUsd,
      fees_estimate: fees,
      risk_usdt_net: netRisk,
      current_rr_net: rewardUsd === null || fees === null || !netRisk ? null : (rewardUsd - fees) / netRisk,
      break_even_price: fees === null ? null : entry + (fees / roundedQty) * side,
    },
  };
}
