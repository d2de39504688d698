/*
 * Gives a user alerts, zone watches, pending orders and drawings that date back up to some weeks.
 * It looks at the prices that follow each date, picks levels that they reach or stay clear of, and
 * adds the items through the watchers' own methods with the past moment as their time. Rounds and
 * weeks begin at fixed points of the clock instead of being counted back from now, so a restart
 * gives the same dates until the next period begins.
 */
import BigNumber from 'bignumber.js';
import { DAY, HOUR } from '#base/durations';
import { MAIN_EXCHANGE } from '#records/exchanges';
import type { UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { barStart } from '#service/prices/timeframes';
import { attempt } from '#service/world/attempt';
import { decimalText } from '#service/world/decimalText';
import { foresightFrom } from '#service/world/past/foresight';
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

/** Time between two rounds of new alerts, and the number of rounds that are kept. */
const ROUND = 10 * DAY;
const ROUNDS = 3;
const PAIRS = ['BTCUSDT', 'ETHUSDT', 'SOLUSDT', 'XRPUSDT'].map((symbol) => pairNamed(symbol));

/** Latest moment that was `phase` seconds after the beginning of a period. */
const lastTurn = (period: number, phase: number, now: UnixSeconds): UnixSeconds =>
  now - ((now - phase + period) % period);

/**
 * Computed levels have long fractions, so they are rounded to the decimals of the pair's prices.
 */
const onStep = (pair: Pair, price: number) => new BigNumber(price).dp(pair.priceDecimals);
const text = (pair: Pair, price: number) => decimalText(onStep(pair, price));

/** A level that the price reaches within days, and one that it doesn't reach while the alerts are kept. */
function levelsFrom(prices: Prices, pair: Pair, at: UnixSeconds) {
  const start = prices.priceOf(pair, at);
  const soon = prices.between(pair, at, at + 5 * DAY);
  // This is 31 days, one more than the 30 for which a round is kept, so the level ahead stays out
  // of reach for as long as its alert exists.
  const later = prices.between(pair, at, at + ROUNDS * ROUND + DAY);
  // The larger move of the five days decides the direction. With a start of 100, a high of 110 and
  // a low of 96 the price rises: the reached level is 107, 'above'. If the later low is 90, the
  // level ahead is 88.2, 'below'.
  const rises = soon.high - start > start - soon.low;
  return {
    on: { pair: pair.symbol, exchange: MAIN_EXCHANGE },
    reached: {
      level: start + (rises ? soon.high - start : soon.low - start) * 0.7,
      direction: rises ? 'above' : 'below',
    },
    ahead: { level: rises ? later.low * 0.98 : later.high * 1.02, direction: rises ? 'below' : 'above' },
  } as const;
}

/** Sets up what the ready-made trader watches and waits for, the same at every start. Some of it has fired since. */
export function watchForWeeks(prices: Prices, { alerts, zoneWatches, pendings, charts }: Watching): void {
  const now = prices.now();
  // Levels depend on prices up to 31 days after a round, which can lie beyond `now`, so they are
  // read from here and not from `prices`.
  const foresight = foresightFrom(now);
  const [btc, eth, sol, xrp] = PAIRS;
  if (!btc || !eth || !sol || !xrp) return;

  // To see how `lastTurn` works, take a period of 10 and a phase of 2: at 25 it gives 25 - 33 % 10
  // = 22, and it stays at 22 until 32 begins the next period.
  const lastRound = lastTurn(ROUND, 2 * HOUR + 1127, now);
  for (let round = lastRound - (ROUNDS - 1) * ROUND; round <= lastRound; round += ROUND) {
    const turn = Math.floor(round / ROUND);
    /** Adds something for one of the pairs. Each round begins with another pair. */
    const watch = (index: number, later: number, add: (pair: Pair, at: UnixSeconds) => void) => {
      // In round 5, index 0 gives the second pair and index 3 the first, so the four indexes of a
      // round fall on four different pairs.
      const [pair, at] = [PAIRS[(turn + index) % PAIRS.length], round + later];
      // The latest round may be only partly due. Items whose moment still lies ahead are left out,
      // and a later start adds them.
      if (pair && at <= now) attempt(() => add(pair, at));
    };
    watch(0, 0, (pair, at) => {
      const { on, reached, ahead } = levelsFrom(foresight, pair, at);
      for (const { level, direction } of [reached, ahead])
        alerts.add({ type: 'price', ...on, direction, target_price: text(pair, level), expires_at: 0 }, at);
    });
    watch(1, 5 * HOUR + 313, (pair, at) => {
      const { on, reached } = levelsFrom(foresight, pair, at);
      const target_price = text(pair, reached.level);
      const expires_at = at + ROUND;
      alerts.add({ type: 'proximity', ...on, direction: 'any', target_price, proximity_pct: '0.5', expires_at }, at);
    });
    watch(2, 29 * HOUR + 1949, (pair, at) => {
      const { on, reached, ahead } = levelsFrom(foresight, pair, at);
      // Odd rounds get a zone that the price reaches, even rounds one that it stays clear of.
      const { level } = turn % 2 ? reached : ahead;
      const [zone_low, zone_high] = [text(pair, level * 0.998), text(pair, level)];
      zoneWatches.add({ ...on, zone_low, zone_high, source: 'manual', expires_at: at + ROUND + DAY }, at);
    });
    watch(3, 600, ({ symbol }, at) => {
      const on = { pair: symbol, exchange: MAIN_EXCHANGE, expires_at: at + ROUND + DAY };
      // This alert watches from now on only, because past zones are no longer known.
      alerts.add({ type: 'zone', ...on, detector_id: 'sd_zone', tf: '240' }, at, now);
      alerts.add({ type: 'news', ...on, keywords: ['halving', 'etf'] }, at);
    });
  }

  // Pending orders follow a weekly turn instead of the rounds. They wait for 8 days, one more than
  // the week after which a start chooses new ones.
  const week = lastTurn(7 * DAY, 3 * DAY + 8 * HOUR + 421, now);
  // A zone 3 to 4 percent beyond the lowest or highest price of the 8 days, so that the orders go
  // on waiting. A low of 100 gives 96 to 97, and a high of 200 gives 206 to 208.
  const band = (pair: Pair, isBelow: boolean) => {
    const { low, high } = foresight.between(pair, week, week + 8 * DAY);
    const level = (factor: number) => onStep(pair, (isBelow ? low : high) * factor).toNumber();
    return isBelow
      ? { zone_low: level(0.96), zone_high: level(0.97) }
      : { zone_low: level(1.03), zone_high: level(1.04) };
  };
  const plan = {
    tf: 'H1',
    wick_filter: true,
    leverage: 5,
    expire_hours: 8 * 24,
    tp_mode: 'split',
    rr: '1:2+1:3',
  } as const;
  attempt(() => pendings.installZone({ ...plan, symbol: btc.symbol, direction: 'BUY', ...band(btc, true) }, week));
  attempt(() => pendings.installZone({ ...plan, symbol: xrp.symbol, direction: 'SELL', ...band(xrp, false) }, week));
  // The upper line of the zone, which the price doesn't come down to. An entry of 97 puts the stop
  // at 95.06 and the targets at 100.88 and 104.76.
  const entry = band(eth, true).zone_high;
  const price = (factor: number) => onStep(eth, entry * factor).toNumber();
  const signal = {
    symbol: eth.symbol,
    direction: 'BUY',
    entry,
    sl: price(0.98),
    tps: [price(1.04), price(1.08)],
  } as const;
  attempt(() =>
    pendings.sendSignal({ mode: 'pending', ...signal, leverage: 5, tf: 'H4', expire_hours: 8 * 24 }, week + 1217),
  );

  // The days end one second before the current week, so the drawings stay the same until the next
  // week begins.
  const days = foresight.candles(btc, 'D', 8, barStart('W', now) - 1);
  const [first, last] = [days[0], days.at(-2)];
  // With fewer than two days there is no `last`, and the chart gets no drawings.
  if (!first || !last) return;
  charts.saveDrawings(btc.symbol, [
    { id: 'weekly-high', type: 'horizontal', price: Math.max(...days.map(({ high }) => high)) },
    { id: 'lows', type: 'trend', t1: first.time, p1: first.low, t2: last.time, p2: last.low },
    { id: 'note', type: 'text', time: last.time, price: last.high, text: 'Tunggu penutupan harian' },
  ]);
}
