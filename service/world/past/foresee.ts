import { DAY } from '#base/durations';
import type { Direction, UnixSeconds } from '#records/units';
import type { Band, Prices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';

export interface Levels {
  readonly direction: Direction;
  readonly entry: number;
  readonly stop: number;
  /** Nearest first. */
  readonly targets: readonly number[];
}

export interface Course {
  readonly end: UnixSeconds;
  /** Whether the trade has ended. If not, `end` is where the search stopped. */
  readonly isOver: boolean;
  readonly isWon: boolean;
}

/** Outcome of a trade at prices that are still to come. The ready-made past chooses its trades by it. */
export function foresee(prices: Prices, pair: Pair, levels: Levels, from: UnixSeconds, to: UnixSeconds): Course {
  const { direction, entry, stop, targets } = levels;
  const isLong = direction === 'long';
  let since = from;
  // Whole days are searched fastest.
  const until = to - (to % DAY) + DAY - 1;
  for (const target of targets) {
    const band: Band = isLong ? { low: stop, high: target } : { low: target, high: stop };
    const end = prices.firstBeyond(pair, band, since, until);
    if (end === null) return { end: to, isOver: false, isWon: prices.priceOf(pair, until) > entry === isLong };
    const { low, high } = prices.between(pair, end, end);
    if (isLong ? low <= stop : high >= stop) return { end, isOver: true, isWon: false };
    since = end;
  }
  return { end: since, isOver: true, isWon: true };
}
