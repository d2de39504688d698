import { useState } from 'react';
import { useTradePreview } from '#core/data/trading/useTradePreview';
import { leverageCap } from '#engines/orders/leverageCap';
import { type SizedEntry, type SizingTerms, sizedEntry, type WaitingEntry } from '#engines/orders/sizedEntry';
import type { OrderPreview } from '#records/trading';
import type { TradeDesk } from '#trade/order-panel/trade/useTradeDesk';

export interface EntrySizing extends SizedEntry {
  /** What the service says of it. */
  readonly preview: OrderPreview | undefined;
}

/**
 * Sizes an order that waits for its price, with the panel's balance, risk and leverage. Where `isCapped`, the leverage
 * is never more than the service calls safe for its stop.
 */
export function useSizedEntry(desk: TradeDesk, waiting: WaitingEntry | null, isCapped: boolean): EntrySizing {
  const { exchange, balance, form } = desk;
  const terms: SizingTerms = {
    exchange,
    balance,
    risk: form.size.risk,
    leverage: form.size.leverage,
    mostLeverage: leverageCap(desk.preview, false),
  };
  /** The last answer that called a leverage safe: what is asked next is what would be sent. */
  const [safe, setSafe] = useState<OrderPreview>();
  const sizing = sizedEntry(waiting, terms, waiting && isCapped ? safe : undefined);
  const asked = useTradePreview({ pair: desk.pair.sym, exchange }, sizing.draft);
  const preview = sizing.draft ? asked?.answer : undefined;
  if (preview && leverageCap(preview, true) !== leverageCap(safe, true)) setSafe(preview);
  return { ...sizing, preview };
}
