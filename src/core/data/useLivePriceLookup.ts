import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { positiveOrNull } from '#base/positiveOrNull';
import { useServiceQueries } from '#core/query/useServiceQuery';
import { allTickersQuery } from './market';
import { isTickersSnapshotFresh } from './tickerFreshness';

const TICKERS_MAX_AGE_MS = 30_000;
const TICKERS_MAX_DATA_AGE_MS = 90_000;
const POLL_MS = 5_000;
const MOST_EXCHANGES = 9;

type ExchangeIds = readonly (string | null | undefined)[];

/** Looks up the last known ticker of a pair on one of the given exchanges, and whether it is no longer recent. */
function useLastTickerLookup(exchangeIds: ExchangeIds) {
  const known = exchangeIds.flatMap((id) => (id ? [id.toLowerCase()] : []));
  const exchanges = [...new Set(known)].sort().slice(0, MOST_EXCHANGES);
  const snapshots = useServiceQueries(exchanges.map((exchange) => allTickersQuery(exchange, POLL_MS)));
  const isFresh = (snapshot: (typeof snapshots)[number] | undefined) =>
    isTickersSnapshotFresh(snapshot, TICKERS_MAX_AGE_MS, TICKERS_MAX_DATA_AGE_MS);
  // Prices become outdated even if no answer comes that would render the component.
  useSyncExternalStore(everySecond, () => snapshots.map(isFresh).join());

  // Checked once for each exchange, not for each of hundreds of pairs.
  const last = snapshots.map((snapshot) => ({
    tickers: snapshot.data?.tickers,
    isOld: snapshot.data !== undefined && !isFresh(snapshot),
  }));
  return (pair: string, exchange: string) => {
    const { tickers, isOld = false } = last[exchanges.indexOf(String(exchange).toLowerCase())] ?? {};
    return { ticker: tickers?.[String(pair).toUpperCase()] ?? null, isOld };
  };
}

/** Looks up the current ticker of a pair on one of the given exchanges; null if there is no recent one. */
export function useLiveTickerLookup(exchangeIds: ExchangeIds) {
  const lastOf = useLastTickerLookup(exchangeIds);
  return (pair: string, exchange: string) => {
    const { ticker, isOld } = lastOf(pair, exchange);
    return isOld ? null : ticker;
  };
}

/** Like `useLiveTickerLookup`, for the last price alone. */
export function useLivePriceLookup(exchangeIds: ExchangeIds) {
  const tickerOf = useLiveTickerLookup(exchangeIds);
  return (pair: string, exchange: string): number | null => positiveOrNull(tickerOf(pair, exchange)?.last_price);
}

/** Last known price of a pair, for figures that stay without a connection and then look old. */
export function useLastPriceLookup(exchangeIds: ExchangeIds) {
  const lastOf = useLastTickerLookup(exchangeIds);
  return (pair: string, exchange: string) => {
    const { ticker, isOld } = lastOf(pair, exchange);
    return { price: positiveOrNull(ticker?.last_price), isOld };
  };
}
