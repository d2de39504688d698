import { isRecent } from '#base/isRecent';
import { queryClient } from '#core/query/queryClient';
import { getMarketSocket } from '#core/realtime/marketSocket';
import { isTickerUpdate } from '#core/realtime/useTicker';
import { MAIN_EXCHANGE } from '#records/exchanges';
import { tickerChannel } from '#records/sockets';
import type { UnixMs } from '#records/units';
import { tickerQuery } from './market';
import { freshLastPrice, priceOrNull } from './tickerFreshness';

interface LivePrice {
  readonly price: number | null;
  readonly at: UnixMs;
}

const livePrices = new Map<string, LivePrice>();

getMarketSocket().addHandler((frame) => {
  if (isTickerUpdate(frame)) livePrices.set(frame.channel, { price: priceOrNull(frame.last_price), at: Date.now() });
});

const LONGEST_SILENCE_MS = 15_000;

/**
 * Newest price of a pair from any source on the page at the moment of the call, for a last check before money moves.
 * Components show a `LiveFigure` or the polled ticker instead.
 */
export function newestPrice(pair: string, exchange: string): number | null {
  const polled = queryClient.getQueryState(tickerQuery(pair, exchange || undefined).queryKey);
  const live = livePrices.get(tickerChannel(exchange || MAIN_EXCHANGE, pair));
  const isNewer = live && live.at >= (polled?.dataUpdatedAt ?? 0) && isRecent(live.at, LONGEST_SILENCE_MS);
  return isNewer ? live.price : freshLastPrice(polled);
}
