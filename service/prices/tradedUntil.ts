import { DAY } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import { createOwnTime } from './marketTime';
import type { Pair } from './pairs';
import { seedOf } from './random';
import { HISTORY_START } from './timeframes';

/**
 * Volume of a pair since `HISTORY_START`, in steps of its quantity. The difference between two moments is the volume
 * between them, so volumes of all lengths add up.
 */
type TradedUntil = (time: UnixSeconds) => number;

/** Lengths of the turns in which an exchange trades a coin more or less, even while its price is quiet. */
const FASHIONS = [2.1e6, 2.8e5, 4.3e4];

const known = new WeakMap<Pair, TradedUntil>();

/**
 * Half of the volume follows the coin's activity on all exchanges. The other half has bursts of its own on each one.
 */
function createTradedUntil(pair: Pair): TradedUntil {
  const coinTime = createOwnTime(seedOf(pair.symbol));
  const exchangeTime = createOwnTime(seedOf(pair.exchange + pair.symbol), FASHIONS);
  const daily = ((pair.dailyMillions * 1e6) / pair.usualPrice) * 10 ** pair.quantityDecimals;
  // Cached, because each bar begins where the one before it ended.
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
