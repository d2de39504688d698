import { isPositive } from '#base/isPositive';
import type { OrderDraft, OrderRequest } from '#records/trading';
import { type DecimalText, toDecimalText } from '#records/units';
import type { Previewed } from './marketRules';
import type { OrderTerms } from './OrderTerms';
import { type OrderAmounts, orderAmounts } from './orderAmounts';
import { type PriceLevels, priceLevels } from './priceLevels';
import { type Reason, refusalOf, shortfallOf, shortReward } from './refusalOf';
import type { TradeForm } from './TradeForm';
import type { TradeMarket } from './TradeMarket';

/**
 * An order as it would be sent now. Button, confirmation, chart lines and request all read this one record, so that
 * nobody confirms one thing and sends another.
 */
export interface PlannedOrder extends PriceLevels, OrderAmounts {
  /** Request for the service's preview; null while the order is incomplete. */
  readonly draft: OrderDraft | null;
  /** Null if the order can't be sent; `refusal` has the reason. */
  readonly request: OrderRequest | null;
  readonly refusal: Reason | null;
  /** Shown to the user, but doesn't stop the order. */
  readonly warning: Reason | null;
  readonly qty: DecimalText;
}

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
  const { pair, terms, livePrice, range, tf } = market;
  const { direction, type, limitPrice, size } = form;
  const levels = priceLevels(form, livePrice, range);
  const { entry, decimals, stop, stopDistance, target } = levels;
  const qty = qtyText(form, terms, stopDistance);
  const price = type === 'limit' && isPositive(limitPrice) ? toDecimalText(limitPrice) : null;
  const isPriced = entry > 0 && (type === 'market' || price !== null);
  const draft: OrderDraft | null =
    terms.exchange !== '' && Number(qty) > 0 && stop !== null && isPriced
      ? {
          pair,
          exchange: terms.exchange,
          source: 'MANUAL',
          direction,
          type,
          qty,
          price,
          sl_price: toDecimalText(stop, decimals),
          tp_price: target === null ? null : toDecimalText(target, decimals),
          leverage: terms.leverage,
          risk_auto_mode: size.isAuto,
        }
      : null;

  const amounts = orderAmounts(form, market, levels, qty, preview);
  const refusal = refusalOf(form, levels, { ...market, qty }) ?? shortfallOf(direction, entry, amounts);
  return Object.freeze<PlannedOrder>({
    ...levels,
    ...amounts,
    qty,
    draft,
    request:
      draft && !refusal
        ? {
            ...draft,
            leverage: amounts.leverage,
            ...(form.playbookId ? { playbook_id: form.playbookId } : {}),
            ...(tf ? { tf } : {}),
            ...(type === 'limit' && form.expireHours > 0 ? { expire_hours: form.expireHours } : {}),
          }
        : null,
    refusal,
    warning: refusal ? null : shortReward(form, amounts.preview),
  });
}
