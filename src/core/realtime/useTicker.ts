import { useState } from 'react';
import { MAIN_EXCHANGE } from '#records/market';
import { type TickerUpdate, tickerChannel } from '#records/sockets';
import { useMarketChannel } from './useMarketChannel';

const isTickerUpdate = (frame: { readonly type?: unknown }): frame is TickerUpdate => frame.type === 'ticker.update';

/** The pair's latest ticker, or null until one has come. */
export function useTicker(symbol: string, exchange: string = MAIN_EXCHANGE): TickerUpdate | null {
  const pair = symbol.trim().toUpperCase();
  const channel = pair && tickerChannel(exchange.trim().toLowerCase() || MAIN_EXCHANGE, pair);
  const [ticker, setTicker] = useState<TickerUpdate | null>(null);
  const [shown, setShown] = useState(channel);
  if (shown !== channel) {
    setShown(channel);
    setTicker(null);
  }
  useMarketChannel(channel, (frame) => isTickerUpdate(frame) && setTicker(frame));
  return ticker;
}
