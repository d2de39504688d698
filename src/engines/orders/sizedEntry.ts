import type { OrderDraft } from '#records/trading';
import { type Direction, type Fraction, toDecimalText } from '#records/units';
import { entryPriceDecimals } from './entryPriceDecimals';
import { autoSizeQty } from './plannedOrder';
import { type SafeLeverage, safeCap, wayToStop } from './safeLeverage';

/** An order that waits for its price, like that of a zone or a signal. */
export interface WaitingEntry {
  readonly pair: string;
  readonly direction: Direction;
  readonly entry: number;
  readonly stop: number;
  /** The price farthest from the stop at which the order may open. */
  readonly farthest: number;
}

export interface SizingTerms {
  readonly exchange: string;
  readonly balance: number | null;
  readonly risk: Fraction;
  readonly leverage: number;
  /** Largest leverage for the pair; null while unknown. */
  readonly mostLeverage: number | null;
}

/** Size of a waiting order if its price came now. The service calculates it again when the price comes. */
export interface SizedEntry {
  /** 0 while it can't be calculated. */
  readonly qty: number;
  readonly riskUsd: number | null;
  readonly notional: number | null;
  readonly margin: number | null;
  /** Leverage to send: the chosen one, limited by `leverageCap`. */
  readonly leverage: number;
  readonly leverageCap: number | null;
  /** Request for the service's preview; null while the order is incomplete. */
  readonly draft: OrderDraft | null;
}

/** Sizes a waiting order. `told` is the service's last answer about a safe leverage. */
export function sizedEntry(
  waiting: WaitingEntry | null,
  terms: SizingTerms,
  told: SafeLeverage | null = null,
): SizedEntry {
  const { exchange, balance, risk, mostLeverage } = terms;
  const safe = waiting && safeCap(wayToStop(waiting.farthest, waiting.stop), told);
  const caps = [mostLeverage, safe].filter((cap) => cap !== null);
  const cap = caps.length > 0 ? Math.min(...caps) : null;
  const leverage = cap === null ? terms.leverage : Math.min(terms.leverage, cap);
  const qty = waiting ? autoSizeQty(balance, risk, Math.abs(waiting.entry - waiting.stop)) : 0;
  const notional = waiting && qty > 0 ? qty * waiting.entry : null;

  const qtyText = toDecimalText(qty, 6);
  const canPreview = waiting && Number(qtyText) > 0 && waiting.entry > 0 && waiting.stop > 0;
  const asPrice = (price: number) => toDecimalText(price, entryPriceDecimals(waiting?.entry ?? 0));
  return Object.freeze<SizedEntry>({
    qty,
    riskUsd: balance === null ? null : balance * Number(risk),
    notional,
    margin: notional === null ? null : notional / leverage,
    leverage,
    leverageCap: cap,
    draft: canPreview
      ? {
          pair: waiting.pair,
          exchange,
          source: 'MANUAL',
          direction: waiting.direction,
          type: 'limit',
          qty: qtyText,
          price: asPrice(waiting.entry),
          sl_price: asPrice(waiting.stop),
          tp_price: null,
          leverage,
        }
      : null,
  });
}
