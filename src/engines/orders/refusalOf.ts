import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { OrderPreview } from '#records/trading';
import { type Direction, toDecimalText } from '#records/units';
import { isFarOff } from './isFarOff';
import { isStopBehindLiquidation } from './isStopBehindLiquidation';
import { whyUnclear } from './isUnclearPrice';
import type { OrderTerms } from './OrderTerms';
import type { OrderAmounts } from './orderAmounts';
import { MOST_RANGES, type PriceLevels, rewardOf } from './priceLevels';
import type { TradeForm } from './TradeForm';

/** Key and values of a text in the catalogue. */
export interface Reason {
  readonly key: string;
  readonly values?: Readonly<Record<string, string>>;
}

interface Sized {
  readonly terms: OrderTerms;
  readonly livePrice: number;
  readonly qty: string;
}

const typedPrices = ({ type, limitPrice, stop, target }: TradeForm) => [
  type === 'limit' ? limitPrice : null,
  stop.isAuto ? null : stop.price,
  target.isAuto ? null : target.price,
];

function faultOfForm(form: TradeForm, levels: PriceLevels, { terms, livePrice, qty }: Sized): string | Reason | null {
  const { entry, stop, stopDistance } = levels;
  const { stop: stopChoice, target } = form;
  if (terms.waitsFor) return terms.waitsFor;
  // A typed limit price is not enough: the exchange may not list the pair, and a mistyped price could not be
  // recognised.
  if (!(livePrice > 0)) return 'orderPanel.valNoPrice';
  const prices = typedPrices(form);
  if (prices.includes('unclear')) return 'orderPanel.valPriceUnclear';
  const farOff = prices.filter(isPositive).find((price) => isFarOff(price, livePrice));
  if (farOff) return whyUnclear(toDecimalText(farOff), livePrice);
  if (stopChoice.isAuto && stopChoice.ranges === 'custom') {
    if (!isPositive(stopChoice.ownRanges)) return 'orderPanel.valSlAtrEmpty';
    if (stopChoice.ownRanges > MOST_RANGES) return 'orderPanel.valSlAtrMax';
  }
  if (target.isAuto && target.reward === 'custom' && !isPositive(target.ownReward)) return 'orderPanel.valTpRrEmpty';
  if (stop === null || stopDistance === null) return 'orderPanel.valNoSl';
  if (form.direction === 'long' && stop >= entry) return 'orderPanel.valSlDirLong';
  if (form.direction === 'short' && stop <= entry) return 'orderPanel.valSlDirShort';
  // A limit beyond the market is filled at once, at the market price.
  if (form.direction === 'long' ? stop >= livePrice : stop <= livePrice) return 'orderPanel.valSlPassed';
  if (form.direction === 'long' && levels.target !== null && levels.target <= entry) return 'orderPanel.valTpDirLong';
  if (form.direction === 'short' && levels.target !== null && levels.target >= entry) return 'orderPanel.valTpDirShort';
  if (terms.balance === null) return 'orderPanel.valNoBalance';
  if (terms.balance <= 0) return 'orderPanel.valNothingFree';
  if (!(Number(qty) > 0)) return form.size.isAuto ? 'orderPanel.leastExceedsBalance' : 'orderPanel.valQtyInvalid';
  if (form.type === 'limit' && !isPositive(form.limitPrice)) return 'orderPanel.valLimitPriceRequired';
  return null;
}

/** Why an order can't be sent because of what the user has chosen, or null. */
export function refusalOf(form: TradeForm, levels: PriceLevels, sized: Sized): Reason | null {
  const fault = faultOfForm(form, levels, sized);
  return typeof fault === 'string' ? { key: fault } : fault;
}

/** Names the limit that a too small order misses: the smallest quantity, if that costs more than the minimum value. */
export function belowLeast(preview: OrderPreview, price: number): Reason {
  const value = numberOrNull(preview.min_notional);
  const qty = numberOrNull(preview.min_qty) ?? 0;
  const cost = qty * price;
  if (cost > (value ?? 0))
    return { key: 'orderPanel.qtyBelowMinQty', values: { qty: toDecimalText(qty), notional: cost.toFixed(2) } };
  return value === null
    ? { key: 'orderPanel.qtyBelowMin' }
    : { key: 'orderPanel.qtyBelowMinNotional', values: { notional: value.toFixed(2) } };
}

/** Why exchange or balance don't allow the order's size or leverage, or null. */
export function shortfallOf(direction: Direction, entry: number, amounts: OrderAmounts): Reason | null {
  const { preview, roundedQty, allowedQty, free } = amounts;
  if (free === 0) return { key: 'orderPanel.heldMarginExceedsBalance' };
  if (amounts.isLeastTooDear) return { key: 'orderPanel.leastExceedsBalance' };
  if (preview?.below_min) return belowLeast(preview, entry);
  if (isStopBehindLiquidation(direction, entry, numberOrNull(preview?.estimated_liq_price)))
    return { key: 'orderPanel.liquidatedAtOnce' };
  if (allowedQty >= roundedQty) return null;
  const isHighest = amounts.leverage === amounts.leverageCap;
  return { key: isHighest ? 'orderPanel.marginExceedsAtMost' : 'orderPanel.marginExceedsBalance' };
}

/** Warns if an automatic target has less reward to risk than the service advises. */
export function shortReward(form: TradeForm, preview: OrderPreview | null): Reason | null {
  const reward = form.target.isAuto ? rewardOf(form.target) : null;
  const least = numberOrNull(preview?.min_rr) ?? 1;
  return reward !== null && reward < least ? { key: 'orderPanel.lowRrWarn' } : null;
}
