import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { tickerQuery } from '#core/data/market';
import { freshLastPrice } from '#core/data/tickerFreshness';
import type { PairView } from '#core/format/pairView';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { Ticker } from '#records/market';

interface LivePrice {
  /** 0 while unknown: an order must not be sized with an old price, or one of another exchange. */
  readonly price: number;
  readonly ticker: Ticker | undefined;
}

/** Price of a pair on the exchange that orders go to. */
export function useLivePrice(pair: PairView, exchange: string): LivePrice {
  const result = useServiceQuery(tickerQuery(pair.sym, exchange || undefined));
  const { data: ticker, isPending, failureCount, errorUpdateCount } = result;
  // Checked every second, because a price also gets too old while no answer comes that would render it.
  const price = useSyncExternalStore(everySecond, () => freshLastPrice(result));
  // The list's price is for the first request only: after a failure, it may be as old as the trouble. A new request is
  // pending again and begins with no failures of its own, but keeps `errorUpdateCount`.
  const isFirst = isPending && failureCount === 0 && errorUpdateCount === 0;
  return { price: price ?? (isFirst ? pair.price : 0), ticker };
}
