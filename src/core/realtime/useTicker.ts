import type { QueryKey } from '@tanstack/react-query';
import { useState, useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { isRecent } from '#base/isRecent';
import { positiveOrNull } from '#base/positiveOrNull';
import { isQueryFresh } from '#core/data/tickerFreshness';
import { queryClient } from '#core/query/queryClient';
import { MAIN_EXCHANGE } from '#records/exchanges';
import { type TickerUpdate, tickerChannel } from '#records/sockets';
import type { UnixMs } from '#records/units';
import { useMarketChannel } from './useMarketChannel';

/** The service sends a ticker every second. */
const LONGEST_SILENCE_MS = 15_000;

interface Received {
  readonly ticker: TickerUpdate;
  readonly at: UnixMs;
}

/** Frames without a price, or with an impossible one, are not updates. */
export const isTickerUpdate = (frame: {
  readonly type?: unknown;
  readonly last_price?: unknown;
}): frame is TickerUpdate => frame.type === 'ticker.update' && positiveOrNull(frame.last_price) !== null;

interface LatestTicker {
  /** Null until the first one has come, and after a silence if polled prices are newer. */
  readonly ticker: TickerUpdate | null;
  /** Whether neither the socket nor the polled prices are up to date. */
  readonly isOld: boolean;
}

/** The latest ticker of a pair. `polled` is the query with the prices that stand in for it. */
export function useTicker(symbol: string, exchange = MAIN_EXCHANGE, polled: QueryKey = []): LatestTicker {
  const pair = symbol.trim().toUpperCase();
  const channel = pair && tickerChannel(exchange.trim().toLowerCase() || MAIN_EXCHANGE, pair);
  const [received, setReceived] = useState<Received | null>(null);
  const [shown, setShown] = useState(channel);
  if (shown !== channel) {
    setShown(channel);
    setReceived(null);
  }
  useMarketChannel(channel, (frame) => isTickerUpdate(frame) && setReceived({ ticker: frame, at: Date.now() }));
  const at = received?.at ?? 0;
  const answer = () => queryClient.getQueryState(polled);
  const isLive = useSyncExternalStore(everySecond, () => isRecent(at, LONGEST_SILENCE_MS));
  const isNewest = useSyncExternalStore(everySecond, () => at > (answer()?.dataUpdatedAt ?? Number.POSITIVE_INFINITY));
  const isFresh = useSyncExternalStore(everySecond, () => answer()?.status === 'pending' || isQueryFresh(answer()));
  return { ticker: received && (isLive || isNewest) ? received.ticker : null, isOld: !isLive && !isFresh };
}
