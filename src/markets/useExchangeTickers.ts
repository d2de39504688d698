import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { allTickersQuery } from '#core/data/market';
import { isTickersSnapshotFresh } from '#core/data/tickerFreshness';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { AllTickers } from '#records/market';

/** Age from which tickers count as old. They are polled every half minute. */
const MAX_AGE_MS = 90_000;

export interface ExchangeTickers {
  /** Undefined until the tickers of this exchange have loaded. The query may show those of another one until then. */
  readonly tickers: AllTickers['tickers'] | undefined;
  /** Whether the first tickers are loading. */
  readonly areComing: boolean;
  /** Whether no new tickers arrive, so that the last ones must not pass for current prices. */
  readonly areOld: boolean;
}

/** Tickers of all pairs of an exchange. */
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
