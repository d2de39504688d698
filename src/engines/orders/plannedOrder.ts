import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { TypedNumber } from '#base/TypedNumber';
import type { OrderDraft, OrderPreview, OrderRequest } from '#records/trading';
import { type DecimalText, type Fraction, type Percent, toDecimalText, toPercent } from '#records/units';
import { isStopBehindLiquidation } from './isStopBehindLiquidation';
import { leverageCap } from './leverageCap';
import { type PriceLevels, priceLevels } from './priceLevels';
import { type Reason, refusalOf, shortReward } from './refusalOf';
import type { TradeForm } from './TradeForm';

/** What the form does not decide. */
export interface TradeMarket {
  readonly pair: string;
  /** Empty while it is not known. */
  readonly exchange: string;
  /** 0 when it is not known. */
  readonly livePrice: number;
  /** The pair's average range, once it is known. */
  readonly range: number | null;
  /** What orders can be sized from, when it is known. */
  readonly balance: number | null;
  /** The user has no key for this exchange, so there will be no balance. */
  readonly hasNoKey?: boolean;
  /** The form's risk and leverage may not be the user's yet. */
  readonly isRiskLoading?: boolean;
  /** With which leverage the question about the order was opened: it is sent with no more than that. */
  readonly mostLeverage?: number;
  /** The timeframe of the chart beside the panel. */
  readonly tf?: string;
}

/** The service's last answer, and what it was asked. */
export interface PreviewOf {
  /** Null when it was an earlier order. */
  readonly draft: OrderDraft | null;
  readonly answer: OrderPreview;
}

/**
 * An order as it would be sent now. The button, the question, the lines on the chart and the request all read this one
 * record, so that nobody confirms one thing and sends another.
 */
export interface PlannedOrder extends PriceLevels {
  /** What the service is asked about it; null while there is nothing to ask. */
  readonly draft: OrderDraft | null;
  /** Null when it can't be sent; `refusal` says why. */
  readonly request: OrderRequest | null;
  readonly refusal: Reason | null;
  /** Worth saying, but no reason to refuse. */
  readonly warning: Reason | null;
  readonly qty: DecimalText;
  /** What the exchange makes of the quantity, as far as it is known. */
  readonly roundedQty: number;
  readonly leverage: number;
  readonly leverageCap: number | null;
  readonly notional: number | null;
  readonly margin: number | null;
  readonly riskUsd: number | null;
  readonly rewardUsd: number | null;
  /** Of the balance. */
  readonly riskPct: Percent | null;
  /** The position would be liquidated before its stop is reached. */
  readonly isStopBehindLiquidation: boolean;
}

const positive = (number: TypedNumber): number | null => (isPositive(number) ? number : null);

/** The quantity that loses the chosen share of the balance at the stop. */
export function autoSizeQty(balance: number | null, risk: Fraction, stopDistance: number | null): number {
  const qty = balance !== null && stopDistance ? (balance * Number(risk)) / stopDistance : 0;
  return Math.max(0, qty);
}

function qtyText({ size }: TradeForm, { balance }: TradeMarket, stopDistance: number | null): DecimalText {
  // Whoever has typed 0, or what can't be read, has not asked for another size.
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
  const canBeAsked = market.exchange !== '' && Number(qty) > 0 && stop !== null && isPriced;
  const draft: OrderDraft | null = canBeAsked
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

  // The last answer stays on screen while a new one is under way, but its quantity and risk were another order's.
  const itsAnswer = preview?.draft && isSame(draft, preview.draft) ? answer : undefined;
  const roundedQty = numberOrNull(itsAnswer?.qty_rounded) ?? Number(qty);
  const cap = leverageCap(answer, isAuto);
  const leverage = Math.min(chosen, cap ?? chosen, market.mostLeverage ?? chosen);
  const notional = positive(roundedQty * entry);
  const margin = notional === null ? null : notional / leverage;
  const lossAtStop = stopDistance === null ? null : positive(roundedQty * stopDistance);
  // What a typed quantity loses without a stop, nobody knows.
  const chosenRisk = balance === null || Number(qty) > 0 ? null : balance * Number(risk);
  const riskUsd = numberOrNull(itsAnswer?.risk_usdt) ?? lossAtStop ?? chosenRisk;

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
    riskUsd,
    rewardUsd: riskUsd === null || levels.reward === null ? null : riskUsd * levels.reward,
    riskPct: lossAtStop === null || !isPositive(balance) ? null : toPercent(lossAtStop / balance),
    isStopBehindLiquidation: isStopBehindLiquidation(form.direction, levels, answer),
  });
}
