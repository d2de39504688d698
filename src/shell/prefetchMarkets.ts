import { sentimentQuery, topMoversQuery } from '#core/data/market';
import { queryClient } from '#core/query/queryClient';

/** What most screens begin with is asked for together with their code. */
export function prefetchMarkets(): void {
  queryClient.prefetchQuery(sentimentQuery());
  queryClient.prefetchQuery(topMoversQuery());
}
