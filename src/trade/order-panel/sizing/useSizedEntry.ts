import { useState } from 'react';
import { useTradePreview } from '#core/data/trading/useTradePreview';
import { areDifferent } from '#core/query/areDifferent';
import { leverageCap } from '#engines/orders/leverageCap';
import { type SafeLeverage, toldLeverage } from '#engines/orders/safeLeverage';
import { type SizedEntry, type SizingTerms, sizedEntry, type WaitingEntry } from '#engines/orders/sizedEntry';
import type { OrderPreview } from '#records/trading';
import type { TradeDesk } from '#trade/order-panel/trade/useTradeDesk';

export interface EntrySizing extends SizedEntry {
  /** The service's preview of the order. */
  readonly preview: OrderPreview | undefined;
}

/** Size of an order that waits for its price: by the panel's balance and risk, with a leverage that suits its stop. */
export function useSizedEntry(desk: TradeDesk, waiting: WaitingEntry | null): EntrySizing {
  const { exchange, balance, form } = desk;
  const terms: SizingTerms = {
    exchange,
    balance,
    risk: form.size.risk,
    leverage: form.size.leverage,
    mostLeverage: leverageCap(desk.preview, false),
  };
  /** Kept for the next order, so that its preview is requested with the leverage that would be sent. */
  const [known, setKnown] = useState<SafeLeverage | null>(null);
  const sizing = sizedEntry(waiting, terms, known);
  const previewed = useTradePreview({ pair: desk.pair.sym, exchange }, sizing.draft);
  const latest = previewed && toldLeverage(previewed.draft, previewed.answer);
  // While a question is open, an answer may lower its leverage but not raise it.
  const isTaken = latest !== null && (!desk.isHeld || latest.most < sizing.leverage);
  if (isTaken && areDifferent(latest, known)) setKnown(latest);
  return { ...sizing, preview: sizing.draft ? previewed?.answer : undefined };
}
