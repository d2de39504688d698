import { useState } from 'react';
import { type TickerUpdate, tickerChannel } from '#records/sockets';
import { useMarketChannel } from './useMarketChannel';

const isTickerUpdate = (frame: { readonly type?: unknown }): frame is TickerUpdate => frame.type === 'ticker.update';

/** The pair's latest ticker, or null until one has come. */
export function useTicker(symbol: string, exchange = 'bybit'): TickerUpdate | null {
  const pair = symbol.trim().toUpperCase();
  const channel = pair && tickerChannel(exchange.trim().toLowerCase() || 'bybit', pair);
  const [ticker, setTicker] = useState<TickerUpdate | null>(null);
  const [shown, setShown] = useState(channel);
  if (shown !== channel) {
    setShown(channel);
    setTicker(null);
  }
  useMarketChannel(channel, (frame) => isTickerUpdate(frame) && setTicker(frame));
  return ticker;
}
