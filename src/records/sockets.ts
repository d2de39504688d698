import type { Percent, UnixMs } from './units';

/** The service says "ping" on both sockets this often, whatever else it has to tell. */
export const SOCKET_PING_MS = 20_000;

/** The channel of a pair's ticker on the public socket: `ticker.bybit.BTCUSDT`. */
export const tickerChannel = (exchange: string, symbol: string) => `ticker.${exchange}.${symbol}`;

export interface TickerUpdate {
  readonly type: 'ticker.update';
  readonly channel: string;
  readonly last_price: number;
  readonly index_price: number;
  readonly mark_price: number;
  readonly change_24h_pct: Percent;
  readonly high_24h: number;
  readonly low_24h: number;
  readonly funding_rate: Percent;
  readonly next_funding_time: UnixMs;
}

/** The channel of a pair's liquidations on the public socket: `liquidation.bybit.BTCUSDT`. */
export const liquidationChannel = (exchange: string, symbol: string) => `liquidation.${exchange}.${symbol}`;

/** The exchange has closed somebody's position because their margin was used up. */
export interface LiquidationEvent {
  readonly type: 'liquidation.event';
  readonly channel: string;
  /** Which side that position was on: "buy" was long. */
  readonly side: 'buy' | 'sell' | null;
  readonly price: number | null;
  readonly qty?: number;
  readonly ts: UnixMs;
}

/** What the client sends on the public socket; both sides answer a "ping" with a "pong". */
export type MarketRequest =
  { readonly type: 'subscribe' | 'unsubscribe'; readonly channel: string } | { readonly type: 'pong' };

export interface KlineUpdate {
  readonly type: 'kline.update';
  readonly channel: string;
  readonly symbol?: string;
  /** When the bar opened. */
  readonly start: UnixMs;
  readonly open: number;
  readonly high: number;
  readonly low: number;
  readonly close: number;
  readonly volume?: number;
  /** The bar is closed. */
  readonly confirm: boolean;
}
