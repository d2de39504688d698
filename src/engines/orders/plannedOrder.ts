import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { TypedNumber } from '#base/TypedNumber';
import type { OrderDraft, OrderPreview, OrderRequest } from '#records/trading';
import { type DecimalText, type Fraction, type Percent, toDecimalText, toPercent } from '#records/units';
import { isStopBehindLiquidation } from './isStopBehindLiquidation';
import { leverageCap } from './leverageCap';
import { type PriceLevels, priceLevels } from './priceLevels';
import { type Reason, refusalOf, shortReward } from './refusalOf';
import { safeCap } from './safeLeverage';
import type { TradeForm } from './TradeForm';

/** Everything that an order depends on besides the form. */
export interface TradeMarket {
  readonly pair: string;
  /** Empty while unknown. */
  readonly exchange: string;
  /** 0 while unknown. */
  readonly livePrice: number;
  /** ATR of the pair; null while unknown. */
  readonly range: number | null;
  /** Balance that orders can use; null while unknown. */
  readonly balance: number | null;
  /** Whether the user has no key for this exchange, and so no balance there. */
  readonly hasNoKey?: boolean;
  /** Whether the user's risk settings are still loading. The form's risk and leverage may be defaults until then. */
  readonly isRiskLoading?: boolean;
  /** Leverage at the time when the confirmation was opened. The order is sent with no more than that. */
  readonly mostLeverage?: number;
  /** Timeframe of the chart beside the panel. */
  readonly tf?: string;
}

/** The service's last answer, and the order that it is about. */
export interface PreviewOf {
  /** Null if the answer is about an earlier order. */
  readonly draft: OrderDraft | null;
  readonly answer: OrderPreview;
}

/**
 * An order as it would be sent now. Button, confirmation, chart lines and request all read this one record, so that
 * nobody confirms one thing and sends another.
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
}

const positive = (number: TypedNumber): number | null => (isPositive(number) ? number : null);

/** Quantity that loses the chosen share of the balance at the stop. */
export function autoSizeQty(balance: number | null, risk: Fraction, stopDistance: number | null): number {
  const qty = balance !== null && stopDistance ? (balance * Number(risk)) / stopDistance : 0;
  return Math.max(0, qty);
}

function qtyText({ size }: TradeForm, { balance }: TradeMarket, stopDistance: number | null): DecimalText {
  // A typed 0 or unreadable number must not turn into the automatic quantity.
  if (!size.isAuto && size.qty !== null) return isPositive(size.qty) ? toDecimalText(size.qty) : '0';
  const qty = autoSizeQty(balance, size.risk, stopDistance);
  return qty > 0 ? toDecimalText(qty, 6) : '0';
}

const isSame = (a: OrderDraft | null, b: OrderDraft) => JSON.stringify(a) === JSON.stringify(b);

export function plannedOrder(form: TradeForm, market: TradeMarket, preview: PreviewOf | null): PlannedOrder {
  const levels = priceLevels(form, market.livePrice, market.range);
  const { entry, decimals, stop, stopDistance, target } = levels;
  const answer = preview?.answer;
  const { balance } = market;
  const { isAuto, risk, leverage: chosen } = form.size;

  const qty = qtyText(form, market, stopDistance);
  const price = form.type === 'limit' ? positive(form.limitPrice) : null;
  const isPriced = entry > 0 && (form.type === 'market' || price !== null);
  const canPreview = market.exchange !== '' && Number(qty) > 0 && stop !== null && isPriced;
  const draft: OrderDraft | null = canPreview
    ? {
        pair: market.pair,
        exchange: market.exchange,
        source: 'MANUAL',
        direction: form.direction,
        type: form.type,
        qty,
        price: price === null ? null : toDecimalText(price),
        sl_price: toDecimalText(stop, decimals),
        tp_price: target === null ? null : toDecimalText(target, decimals),
        leverage: chosen,
        risk_auto_mode: isAuto,
      }
    : null;

  // The last answer stays on screen while a new one loads, but its quantity and risk belong to another order.
  const itsAnswer = preview?.draft && isSame(draft, preview.draft) ? answer : undefined;
  const roundedQty = numberOrNull(itsAnswer?.qty_rounded) ?? Number(qty);
  // The service refuses a risk-sized order whose liquidation comes before its stop.
  const estimate = isAuto && stopDistance !== null ? safeCap(stopDistance / entry) : null;
  const cap = leverageCap(answer, isAuto) ?? estimate;
  const leverage = Math.min(chosen, cap ?? chosen, market.mostLeverage ?? chosen);
  const notional = positive(roundedQty * entry);
  const margin = notional === null ? null : notional / leverage;
  const lossAtStop = stopDistance === null ? null : positive(roundedQty * stopDistance);
  // Without a stop, the loss of a typed quantity is unknown.
  const chosenRisk = balance === null || Number(qty) > 0 ? null : balance * Number(risk);
  const riskAtStop = numberOrNull(itsAnswer?.risk_usdt) ?? lossAtStop ?? chosenRisk;
  const isBehind = isStopBehindLiquidation(form.direction, levels, answer);

  const sized = { ...market, qty, margin };
  const refusal = refusalOf(form, levels, sized, answer);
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
            ...(form.type === 'limit' && form.expireHours > 0 ? { expire_hours: form.expireHours } : {}),
          }
        : null,
    refusal,
    warning: refusal ? null : shortReward(form, answer),
    qty,
    roundedQty,
    leverage,
    leverageCap: cap,
    notional,
    margin,
    riskUsd: isBehind && margin !== null ? margin : riskAtStop,
    rewardUsd: riskAtStop === null || levels.reward === null ? null : riskAtStop * levels.reward,
    riskPct: lossAtStop === null || !isPositive(balance) ? null : toPercent(lossAtStop / balance),
    isStopBehindLiquidation: isBehind,
  });
}
