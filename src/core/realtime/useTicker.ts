import { useState, useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { isRecent } from '#base/isRecent';
import { priceOrNull } from '#core/data/tickerFreshness';
import { MAIN_EXCHANGE } from '#records/exchanges';
import { type TickerUpdate, tickerChannel } from '#records/sockets';
import type { UnixMs } from '#records/units';
import { useMarketChannel } from './useMarketChannel';

/** The service sends a ticker every second. After this silence, polled prices are newer. */
const LONGEST_SILENCE_MS = 15_000;

interface Received {
  readonly ticker: TickerUpdate;
  readonly at: UnixMs;
}

/** Frames without a price, or with an impossible one, are not updates. */
export const isTickerUpdate = (frame: {
  readonly type?: unknown;
  readonly last_price?: unknown;
}): frame is TickerUpdate => frame.type === 'ticker.update' && priceOrNull(frame.last_price) !== null;

/** The latest ticker of a pair. Null until the first one has come, and after a silence. */
export function useTicker(symbol: string, exchange: string = MAIN_EXCHANGE): TickerUpdate | null {
  const pair = symbol.trim().toUpperCase();
  const channel = pair && tickerChannel(exchange.trim().toLowerCase() || MAIN_EXCHANGE, pair);
  const [received, setReceived] = useState<Received | null>(null);
  const [shown, setShown] = useState(channel);
  if (shown !== channel) {
    setShown(channel);
    setReceived(null);
  }
  useMarketChannel(channel, (frame) => isTickerUpdate(frame) && setReceived({ ticker: frame, at: Date.now() }));
  const isLive = useSyncExternalStore(
    everySecond,
    () => received !== null && isRecent(received.at, LONGEST_SILENCE_MS),
  );
  return isLive && received ? received.ticker : null;
}
