import { MAIN_EXCHANGE } from './market';
import type { TimeframeCode } from './units';

const minutes = { 1: '1m', 3: '3m', 5: '5m', 15: '15m', 30: '30m' };

/** Names of the timeframes on the other exchanges with live bars. A timeframe without a name has no live bars there. */
const KLINE_INTERVALS: ReadonlyMap<string, { readonly [Code in TimeframeCode]?: string }> = new Map([
  ['binance', { ...minutes, 60: '1h', 120: '2h', 240: '4h', 360: '6h', 720: '12h', D: '1d', W: '1w', M: '1M' }],
  ['bitget', { ...minutes, 60: '1H', 240: '4H', 360: '6H', 720: '12H', D: '1D', W: '1W', M: '1M' }],
  ['okx', { ...minutes, 60: '1H', 120: '2H', 240: '4H', 360: '6H', 720: '12H', D: '1D', W: '1W', M: '1M' }],
  [
    'mexc',
    {
      1: 'Min1',
      3: 'Min3',
      5: 'Min5',
      15: 'Min15',
      30: 'Min30',
      60: 'Min60',
      240: 'Hour4',
      D: 'Day1',
      W: 'Week1',
      M: 'Month1',
    },
  ],
]);

/**
 * Channel of live bars on the public socket: `kline.15.BTCUSDT` on the main exchange, `kline.okx.15m.BTCUSDT` on
 * others. Null where there are no live bars and candles have to be polled.
 */
export function klineChannelName(exchange: string, tf: TimeframeCode, symbol: string): string | null {
  const id = exchange.toLowerCase() || MAIN_EXCHANGE;
  const pair = symbol.toUpperCase();
  if (id === MAIN_EXCHANGE) return `kline.${tf}.${pair}`;
  const interval = KLINE_INTERVALS.get(id)?.[tf];
  return interval ? `kline.${id}.${interval}.${pair}` : null;
}
