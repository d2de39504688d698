import { DAY } from '#base/durations';
import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';

type Candles = readonly Pick<Candle, 'time'>[];

const SHORTEST_MONTH = 28 * DAY;

/** Shortest time between two bars. Gaps in the history make other distances longer. */
export function barInterval(candles: Candles): number {
  let shortest = Number.POSITIVE_INFINITY;
  let previous = Number.NEGATIVE_INFINITY;
  for (const { time } of candles) {
    shortest = Math.min(shortest, time - previous);
    previous = time;
  }
  return shortest;
}

/** Closing time of a bar; -Infinity if there is no such bar. */
export function barEnd(candles: Candles, bar: number, interval = barInterval(candles)): UnixSeconds {
  const candle = candles[bar];
  if (!candle) return Number.NEGATIVE_INFINITY;
  if (interval < SHORTEST_MONTH) return candle.time + interval;
  const opening = new Date(candle.time * 1000);
  return opening.setUTCMonth(opening.getUTCMonth() + 1) / 1000;
}

/** Index of the last bar that has closed by `time`, or -1. */
export function lastClosedBar(candles: Candles, time: UnixSeconds): number {
  const opened = lastBarAt(candles, time - 1);
  return barEnd(candles, opened) > time ? opened - 1 : opened;
}
