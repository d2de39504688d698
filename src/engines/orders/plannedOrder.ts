import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { TypedNumber } from '#base/TypedNumber';
import type { OrderDraft, OrderPreview, OrderRequest } from '#records/trading';
import { type DecimalText, type Percent, toDecimalText, toPercent } from '#records/units';
import { amountsWithFees } from './amountsWithFees';
import { isStopBehindLiquidation } from './isStopBehindLiquidation';
import { marketRules, type Previewed } from './marketRules';
import type { OrderTerms } from './OrderTerms';
import { type PriceLevels, priceLevels } from './priceLevels';
import { type Reason, refusalOf, shortfallOf, shortReward } from './refusalOf';
import { isLiquidatedFirst, safeCap, wayToStop } from './safeLeverage';
import type { TradeForm } from './TradeForm';

/** Everything that an order depends on besides the form. */
export interface TradeMarket {
  readonly pair: string;
  readonly terms: OrderTerms;
  /** 0 while unknown. */
  readonly livePrice: number;
  /** ATR of the pair; null while unknown. */
  readonly range: number | null;
  /** Price farthest from the stop at which the order may open, if that is not its entry. */
  readonly farthest?: number;
  /** Largest part of the balance that the order may use as margin; by default all of it, less the fees. */
  readonly mostShare?: number;
  /** Timeframe of the chart beside the panel. */
  readonly tf?: string;
}

/**
 * An order as it would be sent now. Button, confirmation, chart lines and request all read this one record, so that
 * nobody confirms one thing and sends another. All its amounts follow from its own prices, never from those of an
 * earlier preview.
 */
export interface PlannedOrder extends PriceLevels {
  /** Request for the service's preview; null while the order is incomplete. */
  readonly draft: OrderDraft | null;
  /** Null if the order can't be sent; `refusal` has the reason. */
  readonly request: OrderRequest | null;
  readonly refusal: Reason | null;
  /** Shown to the user, but doesn't stop the order. */
  readonly warning: Reason | null;
  readonly qty: DecimalText;
  /** Quantity after the exchange's rounding, as far as known. */
  readonly roundedQty: number;
  /** Part of `roundedQty` that balance and exchange allow today. */
  readonly allowedQty: number;
  readonly leverage: number;
  readonly leverageCap: number | null;
  readonly notional: number | null;
  readonly margin: number | null;
  /** Loss at the stop, or the whole margin if the liquidation comes first. */
  readonly riskUsd: number | null;
  readonly rewardUsd: number | null;
  /** Loss at the stop, in percent of the balance. */
  readonly riskPct: Percent | null;
  readonly isStopBehindLiquidation: boolean;
  /** The service's last preview, with the amounts of this order. */
  readonly preview: OrderPreview | null;
}

const positive = (number: TypedNumber): number | null => (isPositive(number) ? number : null);

/** Quantity that loses the chosen share of the balance at the stop. */
export function autoSizeQty({ balance, risk }: OrderTerms, stopDistance: number | null): number {
  const qty = balance !== null && stopDistance ? (balance * Number(risk)) / stopDistance : 0;
  return Math.max(0, qty);
}

function qtyText({ size }: TradeForm, terms: OrderTerms, stopDistance: number | null): DecimalText {
  // A typed 0 or unreadable number must not turn into the automatic quantity.
  if (!size.isAuto && size.qty !== null) return isPositive(size.qty) ? toDecimalText(size.qty) : '0';
  const qty = autoSizeQty(terms, stopDistance);
  return qty > 0 ? toDecimalText(qty, 6) : '0';
}

/** `preview` is the service's last answer about any order on this market. */
export function plannedOrder(form: TradeForm, market: TradeMarket, preview: Previewed | null): PlannedOrder {
  const { terms, farthest, mostShare } = market;
  const { balance } = terms;
  const { direction, type, size } = form;
  const levels = priceLevels(form, market.livePrice, market.range);
  const { entry, decimals, stop, stopDistance, target } = levels;
  const rules = preview && marketRules(preview);

  const qty = qtyText(form, terms, stopDistance);
  const price = type === 'limit' ? positive(form.limitPrice) : null;
  const isPriced = entry > 0 && (type === 'market' || price !== null);
  const canPreview = terms.exchange !== '' && Number(qty) > 0 && stop !== null && isPriced;
  const draft: OrderDraft | null = canPreview
    ? {
        pair: market.pair,
        exchange: terms.exchange,
        source: 'MANUAL',
        direction,
        type,
        qty,
        price: price === null ? null : toDecimalText(price),
        sl_price: toDecimalText(stop, decimals),
        tp_price: target === null ? null : toDecimalText(target, decimals),
        leverage: terms.leverage,
        risk_auto_mode: size.isAuto,
      }
    : null;

  const way = stopDistance === null || stop === null ? null : wayToStop(farthest ?? entry, stop);
  // The service refuses a risk-sized order whose liquidation comes before its stop.
  const safe = size.isAuto && way !== null ? safeCap(way, rules?.safe) : null;
  const caps = [terms.ceiling, rules?.mostLeverage ?? null, safe].filter((cap) => cap !== null);
  const cap = caps.length > 0 ? Math.min(...caps) : null;
  const leverage = Math.min(terms.leverage, cap ?? terms.leverage);

  const roundQty = rules?.roundQty ?? ((wanted: number) => wanted);
  const roundedQty = roundQty(Number(qty));
  const feeRate = rules?.feeRate ?? 0;
  const costOfOne = entry * (mostShare ? 1 / leverage / mostShare : 1 / leverage + feeRate / 2);
  const isCarried = balance === null || roundedQty * costOfOne <= balance;
  const carriedQty = isCarried ? roundedQty : roundQty(balance / costOfOne);

  const notional = positive(roundedQty * entry);
  const margin = notional === null ? null : notional / leverage;
  const lossAtStop = stopDistance === null ? null : positive(roundedQty * stopDistance);
  // Without a stop, the loss of a typed quantity is unknown.
  const isTyped = !size.isAuto && size.qty !== null;
  const chosenRisk = balance === null || isTyped ? null : balance * Number(terms.risk);
  const riskAtStop = lossAtStop ?? chosenRisk;
  const liquidation = rules?.liquidationAt(direction, entry, leverage) ?? null;
  const isBehind =
    liquidation === null
      ? way !== null && isLiquidatedFirst(way, leverage)
      : isStopBehindLiquidation(direction, stop, liquidation);
  const riskUsd = isBehind && margin !== null ? margin : riskAtStop;
  const rewardUsd = riskAtStop === null || levels.reward === null ? null : riskAtStop * levels.reward;

  /** Whether the exchange refuses a quantity as too small. */
  function isTooSmall(wanted: number): boolean {
    if (!preview) return false;
    const { below_min, min_notional, min_qty } = preview.answer;
    if (preview.draft.qty === qty && wanted === roundedQty) return below_min === true;
    return wanted * entry < (numberOrNull(min_notional) ?? 0) || wanted < (numberOrNull(min_qty) ?? 0);
  }
  const ownPreview = preview && {
    ...preview.answer,
    ...amountsWithFees({ direction, entry, qty: roundedQty, riskUsd, rewardUsd }, rules?.feeRate ?? null),
    estimated_liq_price: liquidation,
    qty_rounded: roundedQty,
    below_min: isTooSmall(roundedQty),
  };

  const refusal = refusalOf(form, levels, { ...market, qty }) ?? shortfallOf(ownPreview, isCarried);
  return Object.freeze<PlannedOrder>({
    ...levels,
    draft,
    request:
      draft && !refusal
        ? {
            ...draft,
            leverage,
            ...(form.playbookId ? { playbook_id: form.playbookId } : {}),
            ...(market.tf ? { tf: market.tf } : {}),
            ...(type === 'limit' && form.expireHours > 0 ? { expire_hours: form.expireHours } : {}),
          }
        : null,
    refusal,
    warning: refusal ? null : shortReward(form, ownPreview),
    qty,
    roundedQty,
    allowedQty: isTooSmall(carriedQty) ? 0 : carriedQty,
    leverage,
    leverageCap: cap,
    notional,
    margin,
    riskUsd,
    rewardUsd,
    riskPct: lossAtStop === null || !isPositive(balance) ? null : toPercent(lossAtStop / balance),
    isStopBehindLiquidation: isBehind,
    preview: ownPreview,
  });
}
