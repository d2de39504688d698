import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { useServiceQueries } from '#core/query/useServiceQuery';
import { allTickersQuery } from './market';
import { isTickersSnapshotFresh, priceOrNull } from './tickerFreshness';

const TICKERS_MAX_AGE_MS = 30_000;
const TICKERS_MAX_DATA_AGE_MS = 90_000;
const POLL_MS = 5_000;
const MOST_EXCHANGES = 9;

type ExchangeIds = readonly (string | null | undefined)[];

/** Looks up the current ticker of a pair on one of the given exchanges; null if there is no recent one. */
export function useLiveTickerLookup(exchangeIds: ExchangeIds) {
  const known = exchangeIds.flatMap((id) => (id ? [id.toLowerCase()] : []));
  const exchanges = [...new Set(known)].sort().slice(0, MOST_EXCHANGES);
  const snapshots = useServiceQueries(exchanges.map((exchange) => allTickersQuery(exchange, POLL_MS)));
  const isFresh = (snapshot: (typeof snapshots)[number] | undefined) =>
    isTickersSnapshotFresh(snapshot, TICKERS_MAX_AGE_MS, TICKERS_MAX_DATA_AGE_MS);
  // Outdated prices must disappear even if no answer comes that would render the component.
  useSyncExternalStore(everySecond, () => snapshots.map(isFresh).join());

  // Checked once for each exchange, not for each of hundreds of pairs.
  const fresh = snapshots.map((snapshot) => (isFresh(snapshot) ? snapshot.data?.tickers : undefined));
  return (pair: string, exchange: string) =>
    fresh[exchanges.indexOf(String(exchange).toLowerCase())]?.[String(pair).toUpperCase()] ?? null;
}

/** Like `useLiveTickerLookup`, for the last price alone. */
export function useLivePriceLookup(exchangeIds: ExchangeIds) {
  const tickerOf = useLiveTickerLookup(exchangeIds);
  return (pair: string, exchange: string): number | null => priceOrNull(tickerOf(pair, exchange)?.last_price);
}
