import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { isQueryFresh } from '#core/data/tickerFreshness';
import { watchlistQuery } from '#core/data/watchlist';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { WatchlistItem } from '#records/watchlist';

/**
 * The user's watchlist. Until a pair's ticker has loaded, orders are sized with the price in this list. So prices that
 * are too old, for example after a sleep, are null until the list is refetched.
 */
export function useWatchedPairs(): readonly WatchlistItem[] | undefined {
  const answer = useServiceQuery(watchlistQuery());
  const isFresh = useSyncExternalStore(everySecond, () => isQueryFresh(answer));
  const items = answer.data?.items;
  return isFresh ? items : items?.map((item) => ({ ...item, current_price: null }));
}
