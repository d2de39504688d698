import { HOUR, MINUTE } from '#base/durations';
import type { UnixSeconds } from '#records/units';

/** Deposits and profit of an account until a moment, open positions included. Together they are its equity. */
export interface Standing {
  readonly paidIn: number;
  readonly earned: number;
}

/** Lowest and highest profit of a quarter of an hour, and the deepest fall within it, from `top` to `bottom`. */
interface Quarter {
  readonly low: Standing;
  readonly top: Standing;
  readonly bottom: Standing;
  readonly high: Standing;
}

/** By the beginning of each quarter. */
export type Standings = ReadonlyMap<UnixSeconds, Quarter>;

/** All time zones differ by whole quarters, so every period of a user begins with one. */
const QUARTER = 15 * MINUTE;
/** Seconds between the profits that are noted of a time in which nobody looked. */
const STEP = 4 * HOUR;

/** Follows the profit of an account, so that reports know of a fall that has recovered. */
export function createStandings(standingAt: (at: UnixSeconds) => Standing, past: Standings) {
  const standings = new Map(past);

  const quarterOf = (at: UnixSeconds) => at - (at % QUARTER);

  function note(at: UnixSeconds): void {
    const now = standingAt(at);
    const known = standings.get(quarterOf(at)) ?? { low: now, top: now, bottom: now, high: now };
    const low = now.earned < known.low.earned ? now : known.low;
    const high = now.earned > known.high.earned ? now : known.high;
    const isDeepest = high.earned - now.earned > known.top.earned - known.bottom.earned;
    standings.set(quarterOf(at), { ...known, low, high, ...(isDeepest && { top: high, bottom: now }) });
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
    /**
     * Turns of the profit after `from` until `to`, in an order that keeps its deepest fall. Only whole quarters are
     * known, so the first one may begin earlier.
     */
    between: (from: UnixSeconds, to: UnixSeconds): Standing[] =>
      [...standings]
        .filter(([at]) => quarterOf(from + 1) <= at && at <= to)
        .sort(([one], [other]) => one - other)
        .flatMap(([, { low, top, bottom, high }]) => [low, top, bottom, high]),
  };
}
