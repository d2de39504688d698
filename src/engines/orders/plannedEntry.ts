import type { Direction } from '#records/units';
import type { Previewed } from './marketRules';
import type { OrderTerms } from './OrderTerms';
import { type PlannedOrder, plannedOrder } from './plannedOrder';
import { NEW_TRADE } from './TradeForm';

/** An order that the service sizes by its stop, like that of a signal or a zone. */
export interface Entry {
  /** Traded at once. Others wait for their price. */
  readonly isNow?: boolean;
  readonly direction: Direction;
  readonly entry: number;
  readonly stop: number;
  /** Price farthest from the stop at which the order may open, if that is not its entry. */
  readonly farthest?: number;
}

/** The service leaves the rest of the balance free when it sizes an order. */
const MOST_SHARE = 0.95;

/** Plans an order that the service will size, as if its price had come. Without an entry it has just risk and leverage. */
export function plannedEntry(
  pair: string,
  entry: Entry | null,
  terms: OrderTerms,
  preview: Previewed | null,
): PlannedOrder {
  const form = {
    ...NEW_TRADE,
    direction: entry?.direction ?? 'long',
    type: entry?.isNow ? 'market' : 'limit',
    limitPrice: entry?.entry ?? null,
    stop: { ...NEW_TRADE.stop, price: entry?.stop ?? null },
    size: { isAuto: true, qty: null },
  } as const;
  const livePrice = entry?.entry ?? 0;
  return plannedOrder(
    form,
    { pair, terms, livePrice, range: null, farthest: entry?.farthest, mostShare: MOST_SHARE },
    preview,
  );
}
