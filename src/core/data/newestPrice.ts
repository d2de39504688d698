import { isRecent } from '#base/isRecent';
import { positiveOrNull } from '#base/positiveOrNull';
import { queryClient } from '#core/query/queryClient';
import { getMarketSocket } from '#core/realtime/marketSocket';
import { isTickerUpdate } from '#core/realtime/useTicker';
import { MAIN_EXCHANGE } from '#records/exchanges';
import { tickerChannel } from '#records/sockets';
import type { UnixMs } from '#records/units';
import { tickerQuery } from './market';
import { CURRENT_FOR_MS } from './tickerFreshness';

interface KnownPrice {
  readonly price: number | null;
  readonly at: UnixMs;
}

const livePrices = new Map<string, KnownPrice>();

getMarketSocket().addHandler((frame) => {
  if (isTickerUpdate(frame)) livePrices.set(frame.channel, { price: positiveOrNull(frame.last_price), at: Date.now() });
});

/**
 * Current price of a pair from any source on the page, for questions about orders and for a last check before money
 * moves; null if there is none. Components show a `LiveFigure` or the polled ticker instead.
 */
export function newestPrice(pair: string, exchange: string): number | null {
  const { data, dataUpdatedAt = 0 } =
    queryClient.getQueryState(tickerQuery(pair, exchange || undefined).queryKey) ?? {};
  const polled: KnownPrice = { price: positiveOrNull(data?.last_price), at: dataUpdatedAt };
  const live = livePrices.get(tickerChannel(exchange || MAIN_EXCHANGE, pair)) ?? polled;
  const newest = live.at >= polled.at ? live : polled;
  return isRecent(newest.at, CURRENT_FOR_MS) ? newest.price : null;
}
