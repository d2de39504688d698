import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { allTickersQuery } from '#core/data/market';
import { isTickersSnapshotFresh } from '#core/data/tickerFreshness';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { AllTickers } from '#records/market';

/** They are asked for every half minute. */
const MAX_AGE_MS = 90_000;

export interface ExchangeTickers {
  /** Undefined until the exchange's own ones have come: those of another may stand in until then. */
  readonly tickers: AllTickers['tickers'] | undefined;
  /** The first ones are on their way. */
  readonly areComing: boolean;
  /** No new ones come, so nobody may take those that are there for the present prices. */
  readonly areOld: boolean;
}

/** How all pairs of an exchange stand. */
export function useExchangeTickers(exchange: string): ExchangeTickers {
  const answer = useServiceQuery(allTickersQuery(exchange));
  const isFresh = useSyncExternalStore(everySecond, () => isTickersSnapshotFresh(answer, MAX_AGE_MS, MAX_AGE_MS));
  const tickers = answer.isPlaceholderData ? undefined : answer.data?.tickers;
  return {
    tickers,
    areComing: exchange !== '' && tickers === undefined && !answer.isError,
    areOld: answer.isError || (tickers !== undefined && !isFresh),
  };
}
