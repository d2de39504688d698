import { useLastKnown } from '#base/useLastKnown';
import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Previewed } from '#engines/orders/marketRules';
import type { PlannedOrder } from '#engines/orders/plannedOrder';
import type { OrderDraft } from '#records/trading';
import { tradePreviewQuery } from './orders';

const SETTLED_MS = 300;

type Market = Pick<OrderDraft, 'pair' | 'exchange'>;

const isOf = (market: Market, draft: OrderDraft | null | undefined) =>
  draft?.pair === market.pair && draft.exchange === market.exchange;

/**
 * The service's last preview of an order on this market, requested once its draft has stayed the same for a moment. It
 * stays without a draft, while the next one loads and when that fails, but never for another market.
 */
export function useTradePreview(market: Market, draft: OrderDraft | null): Previewed | null {
  const settled = useDebouncedValue(draft, SETTLED_MS);
  const { data } = useServiceQuery(tradePreviewQuery(isOf(market, settled) ? settled : null));
  const known = useLastKnown(data);
  return known && isOf(market, known.draft) ? known : null;
}

/** Plans an order with what the service's previews say about its market. */
export function usePlanned(market: Market, plan: (preview: Previewed | null) => PlannedOrder): PlannedOrder {
  return plan(useTradePreview(market, plan(null).draft));
}
