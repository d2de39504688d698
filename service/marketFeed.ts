/*
 * Pushes tickers, bars and liquidations to WebSocket clients. A client's message subscribes its
 * socket to a named channel, and one shared timer asks each channel in use for its messages and
 * sends them to that channel's sockets. Bar and liquidation channels remember what they sent last,
 * so their state belongs to the channel and not to a socket. Call `leave` for a socket that is
 * gone, or its subscriptions stay and keep the timer running.
 */
import type { WebSocket } from 'ws';
import { at, parseJson } from '#base/jsonText';
import { klineChannelName } from '#records/klineChannels';
import type { Candle } from '#records/market';
import {
  type KlineUpdate,
  type LiquidationEvent,
  liquidationChannel,
  type TickerUpdate,
  tickerChannel,
} from '#records/sockets';
import { type TimeframeCode, toMs } from '#records/units';
import { liquidationsAt } from './market/liquidationsAt';
import type { Prices } from './prices/createPrices';
import { EXCHANGES } from './prices/exchanges';
import { findPair, type Pair } from './prices/pairs';
import { TIMEFRAMES } from './prices/timeframes';

const TICK_MS = 1000;
/** Seconds. After a jump of the clock, only liquidations of the last minute are sent. */
const LONGEST_LOOK = 60;

/** Creates the messages that a channel sends now. */
type Channel = () => readonly (TickerUpdate | KlineUpdate | LiquidationEvent)[];

/** Sends market data to subscribers once a second. Without subscribers no timer runs. */
export function createMarketFeed(prices: Prices) {
  // An entry exists only while it has sockets. Its channel's memory goes with it, and a later
  // subscriber starts afresh.
  const listeners = new Map<string, { readonly channel: Channel; readonly sockets: Set<WebSocket> }>();
  let ticks: NodeJS.Timeout | undefined;

  // Calls each channel once per tick, however many sockets it has. A call for each socket would
  // move the channel's memory on, and only the first socket would get the new liquidations.
  function tick(): void {
    for (const { channel, sockets } of listeners.values()) {
      const texts = channel().map((frame) => JSON.stringify(frame));
      for (const socket of sockets) for (const text of texts) socket.send(text);
    }
  }

  // Joins the existing channel if there is one, and ignores names that match none. Subscribing
  // twice has no effect, as the sockets form a set.
  function subscribe(socket: WebSocket, name: string): void {
    const known = listeners.get(name);
    const channel = known?.channel ?? openChannel(prices, name);
    if (!channel) return;
    if (known) known.sockets.add(socket);
    else listeners.set(name, { channel, sockets: new Set([socket]) });
    // Starts the timer only if none runs. The first message therefore comes with the next tick,
    // not at once.
    ticks ??= setInterval(tick, TICK_MS);
  }

  function unsubscribe(socket: WebSocket, name: string): void {
    const listener = listeners.get(name);
    listener?.sockets.delete(socket);
    if (listener?.sockets.size === 0) listeners.delete(name);
    if (listeners.size === 0) stop();
  }

  // Clearing `ticks` matters as well as stopping the timer: `subscribe` starts a new one only when
  // it is undefined. The listeners are kept.
  function stop(): void {
    clearInterval(ticks);
    ticks = undefined;
  }

  return {
    /** Handles a client's message. Invalid ones are ignored. */
    hear(socket: WebSocket, text: string): void {
      const message = parseJson(text);
      const name = at(message, 'channel');
      if (typeof name !== 'string') return;
      if (at(message, 'type') === 'subscribe') subscribe(socket, name);
      if (at(message, 'type') === 'unsubscribe') unsubscribe(socket, name);
    },
    leave(socket: WebSocket): void {
      // `unsubscribe` may delete the entry being visited, which a Map allows during iteration.
      for (const name of listeners.keys()) unsubscribe(socket, name);
    },
    stop,
  };
}

/** Null if there is no such channel, for example because the exchange doesn't trade the pair. */
function openChannel(prices: Prices, name: string): Channel | null {
  // The symbol is only a first guess from the part after the last dot. The channel opens only if
  // the whole name equals one built from the exchange, the pair and, for bars, a timeframe.
  const symbol = name.slice(name.lastIndexOf('.') + 1);
  for (const { id } of EXCHANGES) {
    const pair = findPair(symbol, id);
    if (!pair) continue;
    if (name === tickerChannel(id, pair.symbol)) return () => [tickerUpdate(prices, pair, name)];
    if (name === liquidationChannel(id, pair.symbol)) return liquidations(prices, pair, name);
    const tf = TIMEFRAMES.find((each) => name === klineChannelName(id, each, pair.symbol));
    if (tf) return klines(prices, pair, tf, name);
  }
  return null;
}

function tickerUpdate(prices: Prices, pair: Pair, channel: string): TickerUpdate {
  const ticker = prices.ticker(pair);
  return {
    type: 'ticker.update',
    channel,
    last_price: ticker.last_price,
    index_price: ticker.index_price,
    mark_price: ticker.mark_price,
    change_24h_pct: ticker.price_24h_pct,
    high_24h: ticker.high_24h,
    low_24h: ticker.low_24h,
    funding_rate: ticker.funding_rate,
    next_funding_time: ticker.next_funding_time,
  };
}

/** Sends the current bar. After a new one has begun, the closed one before it comes first. */
function klines(prices: Prices, pair: Pair, tf: TimeframeCode, channel: string): Channel {
  const update = ({ time, ...bar }: Candle, confirm: boolean): KlineUpdate => ({
    type: 'kline.update',
    channel,
    symbol: pair.symbol,
    start: toMs(time),
    ...bar,
    confirm,
  });
  // Undefined until the first call, so a new channel doesn't begin with a closed bar.
  let lastStart: Candle['time'] | undefined;
  return () => {
    const [before, growing] = prices.candles(pair, tf, 2);
    if (!before || !growing) return [];
    // If the last call saw the bar of 600 and now the one of 660 grows, the bar of 600 is sent
    // with its final values first. After a longer gap, only the bar just before the current one is
    // sent as closed.
    const closed = lastStart !== undefined && lastStart < growing.time ? [update(before, true)] : [];
    lastStart = growing.time;
    return [...closed, update(growing, false)];
  };
}

/** Sends the liquidations since the last call. */
function liquidations(prices: Prices, pair: Pair, channel: string): Channel {
  // Starts at the time of subscription, so earlier liquidations are not sent.
  let lastTime = Number(prices.now());
  return () => {
    const now = Number(prices.now());
    // A clock that went back gives 0, and a jump of 500 seconds gives 60.
    const count = Math.min(Math.max(now - lastTime, 0), LONGEST_LOOK);
    lastTime = now;
    // With `now` at 100 and a count of 3, this covers the seconds 98, 99 and 100. The next call
    // begins at 101, so none is repeated.
    return Array.from({ length: count }, (_, i) => liquidationsAt(prices, pair, now - count + 1 + i))
      .flat()
      .map((liquidation) => ({ type: 'liquidation.event', channel, ...liquidation }));
  };
}
