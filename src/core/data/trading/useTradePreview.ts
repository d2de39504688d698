import { areDifferent } from '#core/query/areDifferent';
import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { OrderDraft, OrderPreview } from '#records/trading';
import { tradePreviewQuery } from './orders';

const SETTLED_MS = 300;

interface TradePreview {
  readonly answer: OrderPreview;
  /**
   * The draft that `answer` is about. Null while an earlier answer is shown, until the next one comes, even if that
   * request fails.
   */
  readonly draft: OrderDraft | null;
  /** `answer` is not about the current order. */
  readonly isAsked: boolean;
}

/**
 * Preview of an order on this market, requested once its draft has stayed the same for a moment. Without a draft the
 * last answer stays, but never that of another market.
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
