/*
 * Registers benchmarks for the answers of the local service: positions, market data, profile,
 * journal and placing an order. They all use one service, started while the module loads.
 * `measure` times each request, and some get a step before it that isn't timed.
 */
import { randomUUID } from 'node:crypto';
import { describe } from 'vitest';
import { DAY } from '#base/durations';
import { PAIRS } from '#service/prices/pairs';
import { TIMEFRAMES } from '#service/prices/timeframes';
import { measuredService } from './measuredService';

const { ask, control, measure, signInAnew } = await measuredService();

const order = {
  pair: 'DOTUSDT',
  exchange: 'bybit',
  direction: 'long',
  type: 'limit',
  qty: '10',
  price: '0.5',
  leverage: 5,
  sl_price: '0.4',
  tp_price: '0.9',
};

let pages = 0;

/** Requests bars of another pair and time each time, so that none are cached. */
function newCandles(tf: string): Promise<void> {
  pages += 1;
  // 37 and 1000 have no common factor, so the first 1000 calls all end on different days: call 1
  // goes back 37 days, call 28 goes back 1036 % 1000 = 36.
  const until = Math.floor(Date.now() / 1000) - ((pages * 37) % 1000) * DAY;
  const symbol = PAIRS[pages % PAIRS.length]?.symbol;
  return ask(`/markets/candles?symbol=${symbol}&tf=${tf}&limit=1000&until=${until}`);
}

describe('the local service answers over HTTP', () => {
  measure(
    'the first look at the trader',
    100,
    () => ask('/positions'),
    () => signInAnew(),
  );

  for (const tf of TIMEFRAMES) measure(`1,000 candles of timeframe ${tf}`, 16, () => newCandles(tf));
  // The service's clock moves on by five seconds before each of these requests.
  for (const path of ['/markets/all-tickers', '/markets/heatmap', '/markets/sentiment']) {
    measure(
      `GET ${path}`,
      16,
      () => ask(path),
      () => control({ do: 'moveClock', ms: 5000 }),
    );
  }
  for (const path of [
    '/profile/equity-history?period=24h',
    '/profile/upnl-history',
    '/journal/summary?period=all-time',
    '/journal/log?period=all-time',
  ]) {
    measure(`GET ${path}`, 16, () => ask(path));
  }
  measure('POST /trade/place', 16, () => ask('/trade/place', { ...order, client_order_id: randomUUID() }));
});
