import { EXCHANGES, MAIN_EXCHANGE } from './exchanges';
import type { TimeframeCode } from './units';

/**
 * Channel of live bars on the public socket: `kline.15.BTCUSDT` on the main exchange, `kline.okx.15m.BTCUSDT` on
 * others. Null where there are no live bars and candles have to be polled.
 */
export function klineChannelName(exchange: string, tf: TimeframeCode, symbol: string): string | null {
  const id = exchange.toLowerCase() || MAIN_EXCHANGE;
  const pair = symbol.toUpperCase();
  if (id === MAIN_EXCHANGE) return `kline.${tf}.${pair}`;
  const interval = EXCHANGES.get(id)?.intervals?.[tf];
  return interval ? `kline.${id}.${interval}.${pair}` : null;
}
