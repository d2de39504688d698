import type { OrderDraft } from '#records/trading';
import { type Direction, type Fraction, toDecimalText } from '#records/units';
import { entryPriceDecimals } from './entryPriceDecimals';
import { autoSizeQty } from './plannedOrder';
import { type SafeLeverage, safeCap } from './safeLeverage';

/** Where an order would be opened and given up that waits for its price: a zone's, a signal's. */
export interface WaitingEntry {
  readonly pair: string;
  readonly direction: Direction;
  readonly entry: number;
  readonly stop: number;
  /** The price farthest from the stop at which it may be opened. */
  readonly farthest: number;
}

export interface SizingTerms {
  readonly exchange: string;
  readonly balance: number | null;
  readonly risk: Fraction;
  readonly leverage: number;
  /** The most that the pair allows, once it is known. */
  readonly mostLeverage: number | null;
}

/** What a waiting order would come to if its price came now. The service sizes it when it does. */
export interface SizedEntry {
  /** 0 as long as it can't be worked out. */
  readonly qty: number;
  readonly riskUsd: number | null;
  readonly notional: number | null;
  readonly margin: number | null;
  /** What is sent. */
  readonly leverage: number;
  readonly leverageCap: number | null;
  /** What the service is asked about it; null while there is nothing to ask. */
  readonly draft: OrderDraft | null;
}

/** `told` is the service's last answer about a safe leverage. */
export function sizedEntry(
  waiting: WaitingEntry | null,
  terms: SizingTerms,
  told: SafeLeverage | null = null,
): SizedEntry {
  const { exchange, balance, risk, mostLeverage } = terms;
  const safe = waiting && safeCap(Math.abs(waiting.farthest - waiting.stop) / waiting.farthest, told);
  const caps = [mostLeverage, safe].filter((cap) => cap !== null);
  const cap = caps.length > 0 ? Math.min(...caps) : null;
  const leverage = cap === null ? terms.leverage : Math.min(terms.leverage, cap);
  const qty = waiting ? autoSizeQty(balance, risk, Math.abs(waiting.entry - waiting.stop)) : 0;
  const notional = waiting && qty > 0 ? qty * waiting.entry : null;

  const qtyText = toDecimalText(qty, 6);
  const canBeAsked = waiting && Number(qtyText) > 0 && waiting.entry > 0 && waiting.stop > 0;
  const asPrice = (price: number) => toDecimalText(price, entryPriceDecimals(waiting?.entry ?? 0));
  return Object.freeze<SizedEntry>({
    qty,
    riskUsd: balance === null ? null : balance * Number(risk),
    notional,
    margin: notional === null ? null : notional / leverage,
    leverage,
    leverageCap: cap,
    draft: canBeAsked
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
