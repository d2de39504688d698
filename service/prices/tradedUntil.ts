import type { UnixSeconds } from '#records/units';
import { createOwnTime } from './marketTime';
import type { Pair } from './pairs';
import { seedOf } from './random';
import { DAY, HISTORY_START } from './timeframes';

/**
 * What was traded of a pair since the beginning, in whole steps of its quantity. The difference between two moments is
 * the volume between them, so volumes of all lengths add up.
 */
type TradedUntil = (time: UnixSeconds) => number;

/** Interest in a coin comes and goes on an exchange over hours, days and weeks, also while its price is quiet. */
const FASHIONS = [2.1e6, 2.8e5, 4.3e4];

const known = new WeakMap<Pair, TradedUntil>();

/** One half is traded when the coin is busy, wherever that is; the other has bursts of its own on each exchange. */
function createTradedUntil(pair: Pair): TradedUntil {
  const coinTime = createOwnTime(seedOf(pair.symbol));
  const exchangeTime = createOwnTime(seedOf(pair.exchange + pair.symbol), FASHIONS);
  const daily = ((pair.dailyMillions * 1e6) / pair.usualPrice) * 10 ** pair.quantityDecimals;
  // Where a bar begins the one before it has ended.
  let last = { time: HISTORY_START, traded: 0 };
  return (time) => {
    if (time !== last.time) {
      const days = ((coinTime(time) + exchangeTime(time)) / 2 - HISTORY_START) / DAY;
      last = { time, traded: Math.round(days * daily) };
    }
    return last.traded;
  };
}

export function tradedUntil(pair: Pair, time: UnixSeconds): number {
  const traded = known.get(pair) ?? createTradedUntil(pair);
  known.set(pair, traded);
  return traded(time);
}
