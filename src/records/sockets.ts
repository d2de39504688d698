import type { Percent, UnixMs } from './units';

/** Interval of the service's "ping" on both sockets. It comes even when other messages do. */
export const SOCKET_PING_MS = 20_000;

/** Channel of a pair's ticker on the public socket: `ticker.bybit.BTCUSDT`. */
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

/** Channel of a pair's liquidations on the public socket: `liquidation.bybit.BTCUSDT`. */
export const liquidationChannel = (exchange: string, symbol: string) => `liquidation.${exchange}.${symbol}`;

/** A position that the exchange has liquidated. */
export interface LiquidationEvent {
  readonly type: 'liquidation.event';
  readonly channel: string;
  /** Side of the liquidated position: "buy" for long. */
  readonly side: 'buy' | 'sell' | null;
  readonly price: number | null;
  readonly qty?: number;
  readonly ts: UnixMs;
}

/** Messages from the client on the public socket. Both sides answer "ping" with "pong". */
export type MarketRequest =
  { readonly type: 'subscribe' | 'unsubscribe'; readonly channel: string } | { readonly type: 'pong' };

export interface KlineUpdate {
  readonly type: 'kline.update';
  readonly channel: string;
  readonly symbol?: string;
  /** Opening time of the bar. */
  readonly start: UnixMs;
  readonly open: number;
  readonly high: number;
  readonly low: number;
  readonly close: number;
  readonly volume?: number;
  /** True once the bar is closed. */
  readonly confirm: boolean;
}
