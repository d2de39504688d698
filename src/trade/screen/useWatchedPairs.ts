import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { isQueryFresh } from '#core/data/tickerFreshness';
import { watchlistQuery } from '#core/data/watchlist';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { WatchlistItem } from '#records/watchlist';

const PRICE_MAX_AGE_MS = 60_000;

/**
 * The user's watchlist. A pair that is opened costs what the list says until its ticker comes, and orders are sized with
 * that: after a sleep or a while on other screens the list has no prices until it has been asked for anew.
 */
export function useWatchedPairs(): readonly WatchlistItem[] | undefined {
  const answer = useServiceQuery(watchlistQuery());
  const isFresh = useSyncExternalStore(everySecond, () => isQueryFresh(answer, PRICE_MAX_AGE_MS));
  const items = answer.data?.items;
  return isFresh ? items : items?.map((item) => ({ ...item, current_price: null }));
}
