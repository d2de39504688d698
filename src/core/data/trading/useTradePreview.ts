import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { OrderDraft } from '#records/trading';
import { tradePreviewQuery } from './orders';

const SETTLED_MS = 300;

/**
 * What would come of an order on this market, asked for once its draft has stayed the same for a moment. Without a
 * draft the last answer stays; that for another market never does.
 */
export function useTradePreview(market: Pick<OrderDraft, 'pair' | 'exchange'>, draft: OrderDraft | null) {
  const settled = useDebouncedValue(draft, SETTLED_MS);
  const isOfThisMarket = settled?.pair === market.pair && settled.exchange === market.exchange;
  return useServiceQuery(tradePreviewQuery(isOfThisMarket ? settled : null, market));
}
