import BigNumber from 'bignumber.js';
import type { Prices } from '#service/prices/createPrices';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { DAY } from '#service/prices/timeframes';
import { decimalText } from '#service/world/decimalText';
import type { createAlerts } from './createAlerts';
import type { createCharts } from './createCharts';
import type { createPendings } from './createPendings';
import type { createZoneWatches } from './createZoneWatches';

interface Watching {
  readonly alerts: ReturnType<typeof createAlerts>;
  readonly zoneWatches: ReturnType<typeof createZoneWatches>;
  readonly pendings: ReturnType<typeof createPendings>;
  readonly charts: ReturnType<typeof createCharts>;
}

/** What the ready-made trader watches and waits for. Some of it has gone off since, as the market had it. */
export function watchForDays(prices: Prices, { alerts, zoneWatches, pendings, charts }: Watching): void {
  const now = prices.now();
  const onStep = (pair: Pair, price: number) => new BigNumber(price).dp(pair.priceDecimals);
  const text = (pair: Pair, price: number) => decimalText(onStep(pair, price));

  /** How the price has moved since: a level that it reached on its way, and one that it did not. */
  function levelsSince(pair: Pair, days: number) {
    const at = now - days * DAY;
    const start = prices.priceOf(pair, at);
    const { low, high } = prices.between(pair, at, now);
    const rose = high - start > start - low;
    return {
      at,
      on: { pair: pair.symbol, exchange: 'bybit' },
      reached: { level: start + (rose ? high - start : low - start) * 0.7, direction: rose ? 'above' : 'below' },
      ahead: { level: rose ? low * 0.97 : high * 1.03, direction: rose ? 'below' : 'above' },
    } as const;
  }

  const [btc, eth, sol, xrp] = ['BTCUSDT', 'ETHUSDT', 'SOLUSDT', 'XRPUSDT'].map((symbol) => pairNamed(symbol));
  if (!btc || !eth || !sol || !xrp) return;

  for (const [pair, days] of [
    [btc, 6],
    [eth, 9],
  ] as const) {
    const { at, on, reached, ahead } = levelsSince(pair, days);
    for (const { level, direction } of [reached, ahead])
      alerts.add({ type: 'price', ...on, direction, target_price: text(pair, level) }, at);
  }
  for (const [pair, days] of [
    [sol, 4],
    [xrp, 2],
  ] as const) {
    const { at, on, reached } = levelsSince(pair, days);
    const target_price = text(pair, reached.level);
    alerts.add({ type: 'proximity', ...on, direction: 'any', target_price, proximity_pct: '0.5' }, at);
  }
  for (const tf of ['60', '240'] as const)
    alerts.add({ type: 'zone', pair: btc.symbol, exchange: 'bybit', detector_id: 'sd_zone', tf }, now - 3 * DAY);
  alerts.add({ type: 'news', pair: btc.symbol, exchange: 'bybit', keywords: ['halving', 'etf'] }, now - 5 * DAY);

  for (const pair of [btc, sol]) {
    const { at, on, reached, ahead } = levelsSince(pair, 5);
    const { level } = pair === btc ? reached : ahead;
    zoneWatches.add({ ...on, zone_low: text(pair, level * 0.998), zone_high: text(pair, level), source: 'manual' }, at);
  }

  const price = (pair: Pair, factor: number) => onStep(pair, prices.priceOf(pair) * factor).toNumber();
  const plan = {
    tf: 'H1',
    wick_filter: true,
    leverage: 5,
    expire_hours: 168,
    tp_mode: 'split',
    rr: '1:2+1:3',
  } as const;
  const demand = {
    symbol: btc.symbol,
    direction: 'BUY',
    zone_low: price(btc, 0.93),
    zone_high: price(btc, 0.94),
  } as const;
  const supply = {
    symbol: xrp.symbol,
    direction: 'SELL',
    zone_low: price(xrp, 1.07),
    zone_high: price(xrp, 1.08),
  } as const;
  for (const band of [demand, supply]) pendings.installZone({ ...plan, ...band });
  pendings.sendSignal({
    mode: 'pending',
    symbol: eth.symbol,
    direction: 'BUY',
    entry: price(eth, 0.94),
    sl: price(eth, 0.92),
    tps: [price(eth, 0.98), price(eth, 1.02)],
    leverage: 5,
    tf: 'H4',
    expire_hours: 72,
  });

  const week = prices.candles(btc, 'D', 8);
  const [first, last] = [week[0], week.at(-2)];
  if (!first || !last) return;
  charts.saveDrawings(btc.symbol, [
    { id: 'weekly-high', type: 'horizontal', price: Math.max(...week.map(({ high }) => high)) },
    { id: 'lows', type: 'trend', t1: first.time, p1: first.low, t2: last.time, p2: last.low },
    { id: 'note', type: 'text', time: last.time, price: last.high, text: 'Tunggu penutupan harian' },
  ]);
}
