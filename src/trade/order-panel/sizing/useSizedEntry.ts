import { useState } from 'react';
import { useTradePreview } from '#core/data/trading/useTradePreview';
import { areDifferent } from '#core/query/areDifferent';
import { leverageCap } from '#engines/orders/leverageCap';
import { type SafeLeverage, toldLeverage } from '#engines/orders/safeLeverage';
import { type SizedEntry, type SizingTerms, sizedEntry, type WaitingEntry } from '#engines/orders/sizedEntry';
import type { OrderPreview } from '#records/trading';
import type { TradeDesk } from '#trade/order-panel/trade/useTradeDesk';

export interface EntrySizing extends SizedEntry {
  /** What the service says of it. */
  readonly preview: OrderPreview | undefined;
}

/** Sizes an order that waits for its price, with the panel's balance and risk, and a leverage that is safe for its stop. */
export function useSizedEntry(desk: TradeDesk, waiting: WaitingEntry | null): EntrySizing {
  const { exchange, balance, form } = desk;
  const terms: SizingTerms = {
    exchange,
    balance,
    risk: form.size.risk,
    leverage: form.size.leverage,
    mostLeverage: leverageCap(desk.preview, false),
  };
  /** Kept for the next order: what is asked about it is what would be sent. */
  const [told, setTold] = useState<SafeLeverage | null>(null);
  const sizing = sizedEntry(waiting, terms, told);
  const asked = useTradePreview({ pair: desk.pair.sym, exchange }, sizing.draft);
  const latest = asked && toldLeverage(asked.draft, asked.answer);
  // While a question is read, no answer raises its leverage.
  const isTaken = latest !== null && (!desk.isHeld || latest.most < sizing.leverage);
  if (isTaken && areDifferent(latest, told)) setTold(latest);
  return { ...sizing, preview: sizing.draft ? asked?.answer : undefined };
}
