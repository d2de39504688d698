import { areDifferent } from '#core/query/areDifferent';
import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { OrderDraft, OrderPreview } from '#records/trading';
import { tradePreviewQuery } from './orders';

const SETTLED_MS = 300;

interface TradePreview {
  readonly answer: OrderPreview;
  /** What was asked. Null while the answer is an earlier one, kept until the next comes, also when that fails. */
  readonly draft: OrderDraft | null;
  /** That for the order as it is now is on its way. */
  readonly isAsked: boolean;
}

/**
 * What would come of an order on this market, asked for once its draft has stayed the same for a moment. Without a
 * draft the last answer stays; that for another market never does.
 */
export function useTradePreview(
  market: Pick<OrderDraft, 'pair' | 'exchange'>,
  draft: OrderDraft | null,
): TradePreview | null {
  const settled = useDebouncedValue(draft, SETTLED_MS);
  const isOfThisMarket = settled?.pair === market.pair && settled.exchange === market.exchange;
  const asked = isOfThisMarket ? settled : null;
  const { data: answer, isPlaceholderData, isError } = useServiceQuery(tradePreviewQuery(asked, market));
  const isAsked = isPlaceholderData || areDifferent(draft, asked);
  return answer ? { answer, draft: isPlaceholderData || isError ? null : asked, isAsked } : null;
}
