import type { JournalTrade } from '#records/journal';
import type { DayText, UnixMs } from '#records/units';

/** What the user's own calendar and clock showed when a trade was closed. */
export interface ClosingTime {
  readonly day: DayText;
  /** 1 to 12. */
  readonly month: number;
  /** 0 to 23. */
  readonly hour: number;
  /** The same written down as if it were UTC, to sort by. */
  readonly wallClock: UnixMs;
}

/** A trade of the log with its whole date, which the log leaves out. Beside it: to copy thousands takes too long. */
export interface DatedTrade {
  readonly trade: JournalTrade;
  /** Null when its time can't be read. */
  readonly closed: ClosingTime | null;
}

/** An open one is in the log too, and has no result yet. */
export const isClosed = ({ trade }: DatedTrade): boolean => trade.outcome !== 'open';
