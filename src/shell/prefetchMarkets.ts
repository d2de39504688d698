import { sentimentQuery, topMoversQuery } from '#core/data/market';
import { queryClient } from '#core/query/queryClient';

/** Requests data that most screens begin with while their code is loading. */
export function prefetchMarkets(): void {
  queryClient.prefetchQuery(sentimentQuery());
  queryClient.prefetchQuery(topMoversQuery());
}
