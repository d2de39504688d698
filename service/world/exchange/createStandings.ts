import type { UnixSeconds } from '#records/units';
import { HOUR, MINUTE } from '#service/prices/timeframes';

/**
 * Lowest and highest profit of a quarter of an hour, and the deepest fall within it, from `top` to `bottom`. A profit
 * includes open positions: it is the equity without the deposits.
 */
interface Standing {
  readonly low: number;
  readonly top: number;
  readonly bottom: number;
  readonly high: number;
}

/** By the beginning of each quarter. */
export type Standings = ReadonlyMap<UnixSeconds, Standing>;

/** All time zones differ by whole quarters, so every period of a user begins with one. */
const QUARTER = 15 * MINUTE;
/** Seconds between the profits that are noted of a time in which nobody looked. */
const STEP = 4 * HOUR;

/** Follows the profit of an account, so that reports know of a fall that has recovered. */
export function createStandings(earnedAt: (at: UnixSeconds) => number, past: Standings) {
  const standings = new Map(past);

  const quarterOf = (at: UnixSeconds) => at - (at % QUARTER);

  function note(at: UnixSeconds): void {
    const earned = earnedAt(at);
    const known = standings.get(quarterOf(at)) ?? { low: earned, top: earned, bottom: earned, high: earned };
    const [low, high] = [Math.min(known.low, earned), Math.max(known.high, earned)];
    const isDeepest = high - earned > known.top - known.bottom;
    standings.set(quarterOf(at), { ...known, low, high, ...(isDeepest && { top: high, bottom: earned }) });
  }

  return {
    state: (): Standings => new Map(standings),
    follow(from: UnixSeconds, to: UnixSeconds): void {
      // The last second of an hour has the price that takes the least work.
      for (let at = from - (from % STEP) + STEP - 1; at < to; at += STEP) note(at);
      note(to);
    },
    /** Looks back at moments that a report shows, so that it knows every fall that can be seen there. */
    lookBack(moments: readonly UnixSeconds[]): void {
      for (const at of moments) if (!standings.has(quarterOf(at))) note(at);
    },
    /** Turns of the profit between two moments, in an order that keeps its deepest fall. */
    between: (from: UnixSeconds, to: UnixSeconds): number[] =>
      [...standings]
        .filter(([at]) => from <= at && at <= to)
        .sort(([one], [other]) => one - other)
        .flatMap(([, { low, top, bottom, high }]) => [low, top, bottom, high]),
  };
}
